#pragma once

#include "engine/event.h"
#include "game/forward.h"

namespace game::player {

/// What the player's actions do to the player himself and to the world.
class ActionResults {
 public:
  engine::Event<> OnChargeStart;
  engine::Event<> OnHoldStart;
  engine::Event<> OnHoldSuspend;
  engine::Event<bool> OnAttackStart;  ///< with whether it was suspended at once
  engine::Event<int> OnTrigger;
  engine::Event<bool> OnShootItem;  ///< it has left his bag, or there is no arrow in it
  engine::Event<> OnDelayStart;
  engine::Event<int> OnFishCaution;  ///< that fish has noticed the float
  engine::Event<int> OnFishPull;

  explicit ActionResults(PlayerParts& root);

  bool LetFly(const Bullet& bullet);  ///< whether something flies

 private:
  void AfterChargeStart();
  void AfterHoldStart();
  void AfterHoldSuspend();
  void AfterAttackStart();
  void AfterTrigger(int gun);
  void AfterLanding(int gun);
  void AfterDelayStart();

  bool CanAct() const;
  bool ShootArrowItem(const Bullet& bullet);
  bool ThrowJavelin(const Bullet& bullet);
  void PayCharge(const DataAsset_PlayersAbility& ability);
  void ApplyAttackMove(const DataAsset_PlayersAbility& ability);
  void ApplyToggles(const DataAsset_PlayersAbility& ability);

  PlayerParts& root_;
};

}  // namespace game::player
