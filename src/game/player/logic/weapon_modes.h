#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::player {

/// After a dodge the player may leap onto the blade that has missed him, stand there and strike from it.
class BladeWalk {
 public:
  static constexpr float kTime = 3.6f;           ///< seconds in which the enemy can't move
  static constexpr float kHeight = 8;            ///< of the blade over the ground, as it is drawn
  static constexpr float kBackJumpTime = 0.31f;  ///< seconds

  engine::Event<> OnLeap;      ///< he leaps onto the blade
  engine::Event<> OnWish;      ///< he will strike as soon as he stands there
  engine::Event<> OnBackJump;  ///< he leaps back onto the ground
  engine::Event<> OnComeDown;  ///< he leaves the blade before his time is over
  engine::Event<> OnGiveUp;    ///< his time is over, or he can do nothing more: the enemy stands up straight

  explicit BladeWalk(PlayerParts& player);

  void FollowWeapon();
  bool Start(int enemyIndex);           ///< false when his weapon can't strike from there
  bool StrikeFromBlade(ActionKey key);  ///< true when he stands there, and the key can do nothing else
  void Stop();                          ///< he leaps down without a slash
  void End();                           ///< he can do nothing more, and just comes down

  bool IsActive() const { return timer_.Enabled(); }
  bool WillStrike() const { return leap_.Enabled(); }
  int TargetEnemyIndex() const { return targetEnemyIndex_; }

 private:
  void Slash();
  void ComeDown();
  void BackJump();
  void OnTimeOver();

  PlayerParts& player_;
  engine::CountTimer timer_;
  engine::CountTimer leap_;  // the rest of the leap, when he is to strike after it
  PlayersAbility slash_{};
  int targetEnemyIndex_ = -1;
};

/// The time in which a swing bats back what flies at the player. It begins with what lies at his feet.
class SwingReflection {
 public:
  engine::Event<float> OnOpen;  ///< for so many seconds

  explicit SwingReflection(PlayerParts& player);

  void Set(float chargeTime, float effectTime);
  bool IsActive() const { return effect_.Enabled(); }

 private:
  void Open();
  void ShootItem();

  PlayerParts& player_;
  engine::CountTimer charge_;
  engine::CountTimer effect_;
  float effectTime_ = 0;
};

/// The player cuts what is on his own cell: a barricade takes a little damage, a trap becomes a thing for him.
void HarvestBySlash(PlayerParts& player);

/// A trap on that cell becomes a thing that flies up and falls there. False when there is none that can.
bool HarvestTrap(PlayerParts& player, int x, int y);

}  // namespace game::player
