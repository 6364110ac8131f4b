#pragma once

#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

/// Shows and sounds guard, parries and dodges, and what his commands are at this moment.
class DefenceReceiver {
 public:
  explicit DefenceReceiver(const PlayerPresenter& player);

 private:
  void Guard_UpdateState();
  void Guard_UpdateValue();

  void Dodge_UpdateCounterAbility();
  bool CanStrikeBack() const;
  void Dodge_SuccessTimer_Start();
  void Dodge_SuccessTimer_End();

  void FlickParry_Start();
  void PassiveParry_UpdateState();
  void PassiveParry_Healing();

  void Recast_Update(ENUM::PlayersAbility ability);
  void Command_Load();
  void Command_UpdateClick();
  void Command_UpdateFlick();
  void Command_UpdateHold();
  void AttackToggle_Load();
  void AttackToggle_Update();

  void Falter_UpdateActive();
  void Wobble_Start();

  const PlayerPresenter& player_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
