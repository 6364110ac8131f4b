#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the keeper (the boss) of the magma mine can do with his hammer. Where he breaks the floor, magma stays until
/// he dies.
class MineArms : public Keeper {
 protected:
  explicit MineArms(EnemyLogic& logic);

  void OnShaken() override;

  Routine Swing;
  Routine DashSwing;
  Routine QuickSwing;
  Routine FallStamp;
  Routine Chop;
  Routine QuickStamp;
  Routine QuickFullSwing;
  Routine FallRock{[this] { return DoFallRock(EnemysAbility::BOSS_MAGMAMINE_GIGANTHAMMER_FALL_ROCK_R4); }};
  Routine FallRockR1{[this] { return DoFallRock(EnemysAbility::BOSS_MAGMAMINE_GIGANTHAMMER_FALL_ROCK_R1); }};
  Routine VolcanicA{[this] { return DoVolcanicA(); }};
  Routine VolcanicB{[this] { return DoVolcanicB(); }};

  /// Then no blow pushes or pulls him. If his attack is broken off, that lasts until the next one.
  void Pinned(bool pinned);

 private:
  Script DoAttack(std::span<const Step> steps);
  Script DoFallRock(EnemysAbility fall);
  Script DoVolcanicA();
  Script DoVolcanicB();
  void Erupt(float zoom, float shiftX, float shiftY);
  void BurnFloor(int cells);
  void StopMusic();
};

}  // namespace game::enemy
