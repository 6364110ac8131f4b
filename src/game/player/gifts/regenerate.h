#pragma once

#include "held_gift.h"

namespace game::player {

/// A reserve of hit points that heals the player in small sums, faster and faster. The gift `REGEN` fills it when he is
/// hurt, the gift `DRAIN` when he hurts an enemy.
class Regenerate : public HeldGift {
 public:
  using HeldGift::HeldGift;

  void FollowWeapon() override;
  void OnDamage(int lostHP);
  void FollowHP();
  void OnHit(int damage);  ///< a blow of the player has cost an enemy so much

  bool IsActive() const override { return left_ > 0; }
  int Left() const { return left_; }
  int Most() const { return most_; }  ///< that was in the reserve since it began

 private:
  void OnFrame(float seconds) override;
  void Add(int value);
  void Empty();
  void Pay();

  int drain_ = 0;  // the level of `DRAIN`
  int left_ = 0;
  int most_ = 0;
  int maxHP_ = 0;  // of the player, when the reserve began
  float timer_ = 0;
  float seconds_ = 0;  // until the next sum
};

}  // namespace game::player
