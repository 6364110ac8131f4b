#pragma once

#include "engine/event.h"
#include "game/names/enchant.h"
#include "gift.h"

namespace game::player {

/// Chains the player to a post, one column to each side, until he has strained the chain often enough.
class EnchantBind : public Gift {
 public:
  engine::Event<> OnViewRope;  ///< post and chain are to be shown, or no more

  explicit EnchantBind(EnchantVariantStates& states) : Gift(states, Enchant::ENCHANT_BIND) {}

  void Strain();
  bool IsActive() const override { return EnchantedCount() > 0 && tension_ < Value(); }
  int X() const { return x_; }  ///< the post's cell
  int Y() const { return y_; }
  int TensionCount() const { return tension_; }
  int TensionLength() const { return Value(); }

  void CreateViewRope();  ///< shows or hides them, as the bind is
  void HideViewRope(float invokeTime);
  bool CreatedViewRope() const { return shown_; }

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
