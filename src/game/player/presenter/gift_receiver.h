#pragma once

#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

/// Shows and sounds the gifts that work on him: their bars, the arrows when one begins, the chain of a bound weapon.
class GiftReceiver : public engine::Component {
 public:
  explicit GiftReceiver(const PlayerPresenter& player);

 private:
  void Gift_Update(ENUM::Enchant gift);
  void ShowPowerUp(ENUM::Enchant gift);
  void DangerSpeed_Update();
  void EnchantBind_Update();
  void EnchantBind_ViewRope();
  void HideEnchantBind();
  void HungerTick();

  const PlayerPresenter& player_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
