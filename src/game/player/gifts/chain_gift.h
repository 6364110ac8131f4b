#pragma once

#include "engine/event.h"
#include "game/names/gift.h"
#include "held_gift.h"

namespace game::player {

/// Chains the player to a post: he gets one column to each side, until he has strained the chain often enough.
class ChainGift : public HeldGift {
 public:
  engine::Event<> OnShownChange;  ///< post and chain are to be shown, or hidden

  explicit ChainGift(Gifts& gifts) : HeldGift(gifts, Gift::ENCHANT_BIND) {}

  void FollowWeapon() override;
  void Strain();  ///< only while it holds him
  bool IsActive() const override { return Level() > 0 && tension_ < MostTension(); }
  int X() const { return x_; }  ///< the post's cell
  int Y() const { return y_; }
  int Tension() const { return tension_; }     ///< how often he has strained the chain
  int MostTension() const { return Value(); }  ///< with that it breaks

  void UpdateChain();  ///< post and chain are shown as long as they hold him
  void Hide();         ///< also while they hold him, when he dies or leaves the stage
  void HideAfter(float seconds) { After<&ChainGift::Hide>(seconds); }
  bool IsShown() const { return shown_; }

 private:
  void OnLevelRead() override;
  void FollowPlayer();

  int x_ = 0;
  int y_ = 0;
  int tension_ = 0;
  bool shown_ = false;
};

}  // namespace game::player
