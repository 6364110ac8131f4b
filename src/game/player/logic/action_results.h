#pragma once

#include "player_logic.h"

namespace game::player {

/// What the player's actions do to the player himself and to the world.
class ActionResults {
 public:
  engine::Event<> OnChargeStart;
  engine::Event<> OnHoldStart;
  engine::Event<> OnHoldSuspend;
  engine::Event<bool> OnAttackStart;  ///< with whether it was suspended at once
  engine::Event<int> OnTrigger;
  engine::Event<bool> OnShootItem;  ///< true when an arrow or his javelin flies, false when he has no arrow
  engine::Event<> OnDelayStart;
  engine::Event<int> OnFishCaution;  ///< the fish of this number has noticed the float
  engine::Event<int> OnFishPull;

  explicit ActionResults(PlayerParts& player);

  void LetFly(const Bullet& bullet);

 private:
  void AfterChargeStart();
  void AfterHoldStart();
  void AfterHoldSuspend();
  void AfterAttackStart();
  void AfterTrigger(int gun);
  void AfterLanding(int gun);
  void AfterDelayStart();

  bool CanAct() const;
  void ShootArrowItem(const Bullet& bullet);
  void ThrowJavelin(const Bullet& bullet);
  void StartAdrenaline(const DataAsset_PlayersAbility& ability);
  void ApplyAttackMove(const DataAsset_PlayersAbility& ability);
  void ApplyToggles(const DataAsset_PlayersAbility& ability);

  PlayerParts& player_;
};

}  // namespace game::player
