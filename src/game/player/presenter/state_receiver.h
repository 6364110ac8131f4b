#pragma once

#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

/// Shows and sounds how he is: his hit points, his meals, and what wears him down.
class StateReceiver : public engine::Component {
 public:
  explicit StateReceiver(const PlayerPresenter& player);

 private:
  void HP_Load();
  void HP_UpdateValue();
  void HP_Empty();
  void HP_UpdateInviz();
  void OverHeal_UpdateValue();
  void GainSoot(int countSoot);
  void GainSoot_OfEnemy(int countSoot, ENUM::Enchant broken);
  void UpdateCountSoot();
  void HealByFood(int heal);
  void BreakLink();

  void Poison_UpdateActive();
  void Poison_UpdateDamage();
  void Sleep_UpdateActive();
  void Sleep_UpdateDamage();
  void BearTrap_UpdateActive();
  void ChainBind_UpdateActive();
  void ShowChains();
  void HideChains();

  const PlayerPresenter& player_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
