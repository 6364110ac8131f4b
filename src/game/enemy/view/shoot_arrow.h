#pragma once

#include <array>

#include "game/core/names.h"
#include "game/effect/projectile.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Enemy::View {

class Tween;

/// What an enemy shoots and what it brings down, as it flies. Where it lands is decided by the rules.
class ShootArrow {
 public:
  ShootArrow(const Logic::LogicRoot& logic, const View::Tween& tween);

  bool Animation(const ComponentLogic::Bullet& bullet);

  /// The projectile of a kind that is nearest to a point, or -1.
  int FindMoldIndex(ENUM::ShootEffect effect, float viewX, float viewY) const;
  bool Unvisible(ENUM::ShootEffect effect, int index);
  void UnvisibleAll();

 private:
  struct Kind {
    ENUM::ShootEffect Effect;
    Effect::ProjectilePool Pool;
  };
  struct Shot {
    int RangeX, RangeY, TriggerFrame, LandingFrame;
  };

  Kind* Find(ENUM::ShootEffect effect);
  std::vector<Shot> ShotsOfAbility() const;

  bool Shoot(Kind& kind, const Effect::Leg& way);
  bool Straight(Kind& kind);
  bool Fall(Kind& kind, const Shot& shot);
  bool Arc(Kind& kind, const Shot& shot);
  bool Drop(Kind& kind, const Shot& shot, float busy);

  const Logic::LogicRoot& logic_;
  const View::Tween& tween_;
  const engine::Curve lob_;
  std::array<Kind, 8> kinds_;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::View
