#pragma once

#include "game/core/names.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

/// The player's arrows, javelins and floats in flight, as far as the rules depend on them: what does not fly cannot
/// hit, and what has missed lies on the ground.
class ShootArrow {
 public:
  virtual ~ShootArrow() = default;

  /// A shot is fired. What it needs, an arrow or the weapon itself, leaves the bag.
  virtual bool Animation(const ComponentLogic::Bullet& bullet) = 0;

  /// The projectile of a kind that is nearest to a point, or -1.
  virtual int FindMoldIndex(ENUM::ShootEffect effect, float viewX, float viewY) const = 0;
  virtual float ViewX(ENUM::ShootEffect effect, int index) const = 0;
  virtual bool IsFall(ENUM::ShootEffect effect, int index) const = 0;  ///< it comes down, or has
  virtual const GenericUtility::ItemData* FindItemData(ENUM::ShootEffect effect, int index) const = 0;
  virtual bool Unvisible(ENUM::ShootEffect effect, int index) = 0;  ///< empties its item, too
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
