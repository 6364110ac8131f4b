#pragma once

#include <array>

#include "game/core/bullet.h"
#include "game/core/shots_in_flight.h"
#include "game/effect/projectile.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Enemy::View {

class Tween;

/// What an enemy shoots and what it brings down, as it flies. Where it lands is decided by the rules.
class ShootArrow : public ComponentLogic::ShotsInFlight {
 public:
  ShootArrow(const Logic::LogicRoot& logic, const View::Tween& tween);

  bool Play(const ComponentLogic::Bullet& bullet);

  int FindMoldIndex(ENUM::ShootEffect effect, float viewX, float viewY) const override;
  bool Hide(ENUM::ShootEffect effect, int index) override;
  void HideAll();

 private:
  using Target = decltype(ComponentLogic::Bullet::Target);
  struct Kind {
    ENUM::ShootEffect Effect;
    Effect::ProjectilePool Pool;
  };
  Kind* Find(ENUM::ShootEffect effect);
  std::vector<Target> FiredWith(const ComponentLogic::Bullet& bullet) const;

  bool Shoot(Kind& kind, const Effect::Leg& way);
  bool Straight(Kind& kind, const std::vector<Target>& shots);
  bool Fall(Kind& kind, const Target& shot);
  bool Arc(Kind& kind, const Target& shot);
  bool Drop(Kind& kind, const Target& shot, float busy);

  const Logic::LogicRoot& logic_;
  const View::Tween& tween_;
  const engine::Curve lob_;
  std::array<Kind, 8> kinds_;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::View
