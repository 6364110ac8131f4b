#include "chain_gift.h"

#include "game/player/logic/grid.h"

namespace game::player {

void ChainGift::OnWeapon() {
  if (!shown_) FollowPlayer();
  tension_ = 0;
}

void ChainGift::FollowPlayer() {
  x_ = Player().Grid.X();
  y_ = Player().Grid.Y();
}

void ChainGift::Strain() {
  if (tension_ >= Value()) return;
  ++tension_;
  Notice();
}

void ChainGift::UpdateRope() {
  if (IsActive() == shown_) return;
  if (shown_) return Hide();
  shown_ = true;
  FollowPlayer();
  OnRope();
}

void ChainGift::HideRope(float delay) {
  Cancel<&ChainGift::Hide>();
  if (delay > 0) {
    After<&ChainGift::Hide>(delay);
  } else {
    Hide();
  }
}

void ChainGift::Hide() {
  if (!shown_) return;
  shown_ = false;
  OnRope();
}

}  // namespace game::player
