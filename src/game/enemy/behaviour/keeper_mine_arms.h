#pragma once

#include "keeper.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What the magma mine's keeper can do with his hammer. Where he breaks the floor, the fire below stays open.
class MineArms : public Keeper {
 protected:
  MineArms(Logic::LogicRoot& logic, int awakeWaitFrame);

  void OnStagger() override;

  Routine Swing;
  Routine DashSwing;
  Routine QuickSwing;
  Routine FallStamp;
  Routine Chop;
  Routine QuickStamp;
  Routine QFullSwing;
  Routine FallRock{[this] { return ToFallRock(ENUM::EnemysAbility::BOSS_MAGMAMINE_GIGANTHAMMER_FALL_ROCK_R4); }};
  Routine FallRockR1{[this] { return ToFallRock(ENUM::EnemysAbility::BOSS_MAGMAMINE_GIGANTHAMMER_FALL_ROCK_R1); }};
  Routine VolcanicA{[this] { return ToVolcanicA(); }};
  Routine VolcanicB{[this] { return ToVolcanicB(); }};

  /// Pinned, no blow pushes or pulls him.
  void SetPinned(bool pinned);

 private:
  Script ToAttack(std::span<const Step> steps);
  Script ToFallRock(ENUM::EnemysAbility fall);
  Script ToVolcanicA();
  Script ToVolcanicB();
  void Erupt(float zoom, float shiftX, float shiftY);
  void BurnFloor(int cells);
  void StopMusic();
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
