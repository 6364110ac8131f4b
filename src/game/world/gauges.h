#pragma once

#include <span>

namespace GameSystem::World2D::PhantomObject::ComponentView {

/// Shows how full a character's store of poison, sleep, bonds or stuns is, and how long the state has yet to go.
class DebuffBar {
 public:
  void SetPoison_UpdateStore(float startFill, float endFill, int onEffectShiftX);
  void SetSleep_UpdateStore(float startFill, float endFill, int onEffectShiftX);
  void SetBind_UpdateStore(float startFill, float endFill, int onEffectShiftX);
  void SetStun_UpdateStore(float startFill, float endFill, int onEffectShiftX);
  void SetPoison_OnsetTime(float timeLength, int onEffectShiftX);
  void SetSleep_OnsetTime(float timeLength, int onEffectShiftX);
  void SetBind_OnsetTime(float timeLength, int onEffectShiftX);
  void SetStun_OnsetTime(float timeLength, int onEffectShiftX);
  void SetUnvisible();
};

/// Bars that fill while a character charges, one for each of up to three blows, and one that empties while he recovers.
class ChargeBarManager {
 public:
  /// `landingFrame` of those blows of the ability that show a bar.
  void SetAnimation(int chargeFrame, bool isOnpress, int onEffectShiftX, int onEffectShiftY,
                    std::span<const int> landingFrame);
  void SetAnimation(float timeLength);  ///< in the player's colour
  void SetEnemyAnimation(float timeLength, int shiftX, int shiftY);
  void SetDelayAnimation(float timeLength);
  void SetUnvisible(bool unvisibleDelayBar);
};

/// Points at an enemy that begins to charge.
class ActivateCursolManager {
 public:
  void SetAnimation();
};

}  // namespace GameSystem::World2D::PhantomObject::ComponentView
