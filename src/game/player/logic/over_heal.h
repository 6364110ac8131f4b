#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::player {

/// What food would have healed beyond the player's full HP. The weapon in his hand stores it, and it heals him little
/// by little when he is hurt.
class OverHeal {
 public:
  engine::Event<> OnValueChange;
  engine::Event<> OnTick;

  OverHeal(const HP& hp, Inventory& bag);

  void FollowWeapon(int stored);
  void FollowHP();       ///< called after every change of the HP
  void Gain(int value);  ///< his HP is full then: the next hit starts the healing
  int Consume();         ///< takes out the next part, by which the player is to be healed

  int Now() const { return now_; }
  int Max() const { return max_; }

 private:
  void AfterTick();
  void Keep(int value);

  const HP& hp_;
  Inventory& bag_;
  int now_ = 0;
  int max_ = 0;
  engine::CountTimer tick_;
};

}  // namespace game::player
