#pragma once

#include "engine/geometry.h"
#include "game/core/names.h"
#include "game/forward.h"
#include "game/player/model/hit.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

/// Shows and sounds how a hit meets the player.
class HitReceiver {
 public:
  explicit HitReceiver(Model::PlayerModel& model);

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
  void Absorb(const Result& result);
  void Guard(int number);
  void GuardBreak(int number, bool crash);
  void Damage(const Bullet& bullet, const Result& result);

  engine::Point Place() const;
  void ShowNumber(int number, float scale) const;
  void Darken(float realTimeLength) const;

  Model::PlayerModel& model_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
