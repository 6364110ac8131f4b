#pragma once

#include "engine/component.h"
#include "game/forward.h"

namespace game::enemy {

/// Shows what an enemy does, and plays the sounds of it: how it charges, strikes and recovers.
class ActionReceiver : public engine::Component {
 public:
  ActionReceiver(EnemyLogic& logic, view::ViewRoot& view);

  using Component::CancelAll;

 private:
  void OnChargeStart();
  void OnAttackStart();
  void OnTrigger(int gun);
  void OnMagmaBallMiss(int gun);
  void OnAttackSuspend();
  void OnDelayStart();

  void ShowChargeBar(const DataAsset_EnemysAbility& ability);
  bool ReachesPlayer(const DataAsset_EnemysAbility& ability) const;
  void CameraShakeX();
  void CameraShakeY();

  EnemyLogic& logic_;
  view::ViewRoot& view_;
};

}  // namespace game::enemy
