#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::player {

/// After a dodge the player may leap onto the blade that has missed him, run along it and end with a slash of his own.
class BladeWalk {
 public:
  static constexpr float BladeWalkTime = 3.6f;
  static constexpr float BladeWalkHeight = 8;

  engine::Event<> OnLeap;      ///< he leaps onto the blade
  engine::Event<> OnWish;      ///< he will strike as soon as he stands there
  engine::Event<> OnBackJump;  ///< he leaps back onto the ground
  engine::Event<> OnTimeOver;  ///< after that: the enemy is free again
  engine::Event<> OnSlash;     ///< he comes down with the slash

  explicit BladeWalk(PlayerParts& model);

  void FollowWeapon();
  bool StartBladeWalk(float seconds, int targetEnemyIndex);
  bool StrikeFromBlade(ActionKey key);  ///< true while he walks: the key is used up
  void Stop();                          ///< the blade falls under him

  bool IsActive() const { return timer_.Enabled(); }
  bool WillStrike() const { return leap_.Enabled(); }
  int TargetEnemyIndex() const { return targetEnemyIndex_; }

 private:
  void Slash();
  void BackJump();
  void OnEnd();

  PlayerParts& model_;
  engine::CountTimer timer_;
  engine::CountTimer leap_;  // what is left of it once he was told to strike
  PlayersAbility slash_{};
  int targetEnemyIndex_ = -1;
};

/// The time in which a swing bats back whatever flies at the player. It begins with what lies at his feet.
class SwingReflection {
 public:
  engine::Event<float> OnOpen;  ///< for so many seconds

  explicit SwingReflection(PlayerParts& model);

  void Set(float chargeTime, float effectTime);
  bool IsActive() const { return effect_.Enabled(); }

 private:
  void Open();
  void ShootItem();

  PlayerParts& model_;
  engine::CountTimer charge_;
  engine::CountTimer effect_;
  float effectTime_ = 0;
};

/// Cuts what stands on the player's own cell: a barricade is hit, a trap becomes an item.
void HarvestBySlash(PlayerParts& model);

/// Takes up a needle or a bear trap as an item. False when there is none.
bool HarvestTrap(PlayerParts& model, int x, int y);

}  // namespace game::player
