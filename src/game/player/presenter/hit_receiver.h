#pragma once

#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

/// Shows and sounds how a hit meets the player.
class HitReceiver {
 public:
  explicit HitReceiver(const PlayerPresenter& player);

 private:
  using Bullet = ComponentLogic::Bullet;
  using Result = Model::Hit::Result;

  void Show(const Bullet& bullet, const Result& result);
  void HideProjectile(const Bullet& bullet);
  void Decoy(const GenericUtility::ItemData& item, bool recycled, float flyTime);
  void Steal(int enemyIndex, const GenericUtility::ItemData& item);
  void Hook(int enemyIndex);

  void Dodge(bool onBlade);
  void Parry(const Bullet& bullet, const Result& result);
  void PassiveParry();
  void ParryItem();
  void Absorb(const Result& result);
  void Guard(int number);
  void GuardBreak(int number, bool crash);
  void Damage(const Bullet& bullet, const Result& result);
  void BreakMagma(const Bullet& bullet, Model::Hit::Outcome outcome) const;
  void ShowPain(const Result& result) const;

  void ShowNumber(int number, float scale) const;

  const PlayerPresenter& player_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
