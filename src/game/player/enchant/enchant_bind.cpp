#include "enchant_bind.h"

#include "game/player/model/grid.h"
#include "game/player/model/player_parts.h"

namespace game::player {

void EnchantBind::OnWeapon() {
  if (!shown_) FollowPlayer();
  tension_ = 0;
}

void EnchantBind::FollowPlayer() {
  x_ = Player().Grid.X();
  y_ = Player().Grid.Y();
}

void EnchantBind::Strain() {
  if (tension_ >= Value()) return;
  ++tension_;
  Notice();
}

void EnchantBind::CreateViewRope() {
  if (IsActive() == shown_) return;
  if (shown_) return Hide();
  shown_ = true;
  FollowPlayer();
  OnViewRope();
}

void EnchantBind::HideViewRope(float invokeTime) {
  Cancel<&EnchantBind::Hide>();
  if (invokeTime > 0) {
    After<&EnchantBind::Hide>(invokeTime);
  } else {
    Hide();
  }
}

void EnchantBind::Hide() {
  if (!shown_) return;
  shown_ = false;
  OnViewRope();
}

}  // namespace game::player
