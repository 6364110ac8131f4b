#pragma once

#include "game/core/names.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Enemy::View {

/// What an enemy shoots, as it flies. Where it lands is decided by the rules.
class ShootArrow {
 public:
  bool Animation(const ComponentLogic::Bullet& bullet);

  /// The projectile of a kind that is nearest to a point, or -1.
  int FindMoldIndex(ENUM::ShootEffect effect, float viewX, float viewY) const;
  bool Unvisible(ENUM::ShootEffect effect, int index);
  void UnvisibleAll();
};

/// Follows the player within the reach of a shot that is being prepared.
class ShootMarker {
 public:
  void SetSyncChargeStart();
  void SetSync_AttackStart();
  void SetSyncColor();
  void Unvisible();
};

/// A little clock where a shot will land.
class LandingMarker {
 public:
  void SetSync_BulletTrigger(const ComponentLogic::Bullet& bullet);
  void Unvisible();
};

/// The player's arrows that stick in an enemy.
class PinArrow {
 public:
  void SetVisualize(float invokeTime);
  void SetUnvisible_Single(float invokeTime);
  void SetUnvisible_ALL(float invokeTime);
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::View
