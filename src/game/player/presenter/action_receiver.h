#pragma once

#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

/// Shows and sounds the player's own blows: charge, attack and delay.
class ActionReceiver {
 public:
  explicit ActionReceiver(const PlayerPresenter& player);

 private:
  using Ability = DataAsset_PlayersAbility;

  void SingleCharge_Start();
  void OnPressCharge_Start();
  void OnPressCharge_Update();
  void OnPressCharge_Suspend();
  void Attack_Start(bool cancel);
  void Attack_Trigger(int gun);
  void ShootItem(bool hasItem);
  void Delay_Start();
  void Cancel_BySelf();
  void Cancel_ByDamage() { player_.HideBars(); }

  const Ability& AbilityOf(ENUM::PlayersAbility name) const { return player_.Logic.Ability.GetAbility(name); }
  bool HasShadow(const Ability& ability) const;
  void Charge(const Ability& ability, std::string_view motion);
  void StopMotion(int frame) const;
  void ShowName(const Ability& ability) const;
  void ShowChargeBar(int frame, const Ability& ability) const;
  void ShowNextStage() const;
  void AwaitRelease() const;
  void MoveBody(const Ability& ability, float speed) const;

  const PlayerPresenter& player_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
