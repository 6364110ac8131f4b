#pragma once

#include "engine/node.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Enemy::View {

/// Shows on the ground where a blow will fall, and how bad it would be for the player just now.
class TargetMark {
 public:
  explicit TargetMark(const Logic::LogicRoot& logic) : logic_(logic) {}

  void Animation_SyncCharge();
  void Animation_SyncAttack();  ///< the cells that the enemy crosses are shown no more
  /// One mark, so many columns ahead and rows below.
  void ManualAnimation(float timeLength, int relativeRangeX, int relativeRangeY, int bulletDamage, bool ignoreGuard);
  void Unvisible();
  void SetSyncColor();  ///< the player's HP or guard has changed

 private:
  const Logic::LogicRoot& logic_;
};

/// A sign over an enemy that is open to blows for a while.
class Chance {
 public:
  explicit Chance(engine::Node& parent) : parent_(parent) {}

  void SetVisualize(float x, float y, float timeLength);
  void SetUnvisible();

 private:
  engine::Node& parent_;
};

/// A flash over an enemy that has noticed the player.
class Caution {
 public:
  Caution(const Logic::LogicRoot& logic, engine::Node& parent) : logic_(logic), parent_(parent) {}

  void IsActive(bool isActive);

 private:
  const Logic::LogicRoot& logic_;
  engine::Node& parent_;
};

/// What is left of an enemy's guard, while it holds it.
class GuardValue {
 public:
  GuardValue(const Logic::LogicRoot& logic, engine::Node& parent) : logic_(logic), parent_(parent) {}

  void SetUpdateState(bool isGuard, int number);
  void SetUpdateValue(int number);
  void SetUnvisible();

 private:
  const Logic::LogicRoot& logic_;
  engine::Node& parent_;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::View
