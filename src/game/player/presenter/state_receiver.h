#pragma once

#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

/// Shows and sounds how he is: his hit points, what wears him down, and the gifts that work on him.
class StateReceiver : public engine::Component {
 public:
  explicit StateReceiver(const PlayerPresenter& player);

 private:
  void HP_Load();
  void HP_UpdateValue();
  void HP_Empty();
  void HP_UpdateInviz();
  void HP_Dead();
  void OverHeal_UpdateValue();
  void GainSoot(int countSoot);
  void HealByFood(int heal);
  void HungerTick();
  void BreakLink();

  void Poison_UpdateActive();
  void Poison_UpdateDamage();
  void Sleep_UpdateActive();
  void Sleep_UpdateDamage();
  void BearTrap_UpdateActive();
  void ChainBind_UpdateActive();
  void ShowChains();
  void HideChains();

  void Gift_Update(ENUM::Enchant gift);
  void ShowPowerUp(ENUM::Enchant gift);
  void DangerSpeed_Update();
  void EnchantBind_Update();
  void EnchantBind_ViewRope();
  void HideEnchantBind();

  const PlayerPresenter& player_;
  std::array<int, 2> chains_{-1, -1};
  int bindRope_ = -1;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
