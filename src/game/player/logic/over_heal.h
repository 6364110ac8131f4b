#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::player {

/// Healing that food has left over, in the weapon in his hand. It is paid out little by little while the player is
/// hurt.
class OverHeal {
 public:
  engine::Event<> OnValueChange;
  engine::Event<> OnTick;

  OverHeal(const HP& hp, Inventory& bag);

  void FollowWeapon(int stored);
  void FollowHP();  ///< to be told of every change of the HP
  bool Gain(int value);
  int Consume();  ///< takes the next part out of the store; what the player is to be healed by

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
