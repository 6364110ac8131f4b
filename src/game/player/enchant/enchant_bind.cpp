#include "enchant_bind.h"

#include "game/player/model/player_parts.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant {

void EnchantBind::OnUpdateEquip() {
  if (!shown_) ToPlayer();
  tension_ = 0;
}

void EnchantBind::ToPlayer() {
  x_ = Player().Grid.X();
  y_ = Player().Grid.Y();
}

void EnchantBind::SetTension() {
  if (tension_ >= Value()) return;
  ++tension_;
  Notice();
}

void EnchantBind::CreateViewRope() {
  if (IsActive() == shown_) return;
  if (shown_) return Hide();
  shown_ = true;
  ToPlayer();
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

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant
