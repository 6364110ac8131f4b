#pragma once

#include "engine/event.h"
#include "game/names/gift.h"
#include "held_gift.h"

namespace game::player {

/// Chains the player to a post, one column to each side, until he has strained the chain often enough.
class ChainGift : public HeldGift {
 public:
  engine::Event<> OnRope;  ///< post and chain are to be shown, or no more

  explicit ChainGift(Gifts& states) : HeldGift(states, Gift::ENCHANT_BIND) {}

  void Strain();
  bool IsActive() const override { return Level() > 0 && tension_ < Value(); }
  int X() const { return x_; }  ///< the post's cell
  int Y() const { return y_; }
  int Tension() const { return tension_; }
  int MostTension() const { return Value(); }

  void UpdateRope();  ///< post and chain are seen as long as it holds him
  void HideRope(float delay);
  bool IsShown() const { return shown_; }

 private:
  void OnWeapon() override;
  void FollowPlayer();
  void Hide();

  int x_ = 0;
  int y_ = 0;
  int tension_ = 0;
  bool shown_ = false;
};

}  // namespace game::player
