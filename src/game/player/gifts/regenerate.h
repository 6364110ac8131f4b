#pragma once

#include "held_gift.h"

namespace game::player {

/// A reserve of hit points, from wounds (`REGEN`) and from blows that land (`DRAIN`). It is paid back in small sums,
/// faster and faster.
class Regenerate : public HeldGift {
 public:
  Regenerate(Gifts& states, PlayerParts& player);

  void FollowWeapon() override;
  void OnDamage(int lostHP);
  void FollowHP();
  void OnHit(int damage);  ///< a blow of the player has cost an enemy so much
  void Gain(int gain);

  bool IsActive() const override { return rest_ > 0; }
  int Left() const { return rest_; }
  int Most() const { return restMax_; }  ///< the most that there was since it began

 private:
  void OnFrame(float seconds) override;
  void Activate(int value);
  void Drop();
  void Pay();

  PlayerParts& player_;
  int regen_ = 0;
  int drain_ = 0;
  int rest_ = 0;
  int restMax_ = 0;
  int hpMax_ = 0;  // of the player, when the reserve began
  float timer_ = 0;
  float seconds_ = 0;
};

}  // namespace game::player
