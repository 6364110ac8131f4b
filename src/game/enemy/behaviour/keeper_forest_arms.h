#pragma once

#include "keeper.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What the dark forest's keeper can do with his bow, and with the two blades that he draws instead of it. A gauge
/// tells the player what is left in his hands.
class DarkForestArms : public Keeper {
 protected:
  DarkForestArms(Logic::LogicRoot& logic, int awakeWaitFrame) : Keeper(logic, awakeWaitFrame) {}

  void TakeWeapon();  ///< shows the one in use
  void OnStagger() override;

  // The bow.
  Routine ArrowStream{[this] { return ToArrowStream(); }};
  Routine DoubleShot{[this] { return ToDoubleShot(); }};
  Routine HAngleShotA{[this] { return ToHAngleShotA(); }};
  Routine HAngleShotB{[this] { return ToHAngleShotB(); }};
  Routine RainR1234{[this] { return ToRain({1, 2, 3, 4, 3, 2, 1}, 0.48f); }};
  Routine RainR4321{[this] { return ToRain({4, 3, 2, 1, 2, 3, 4}, 0.1f); }};

  // The blades.
  Routine DashSlash{[this] { return ToDashSlash(); }};
  Routine TriSlash{[this] { return ToTriSlash(); }};
  Routine ShadowStitch{[this] { return ToShadowStitch(); }};
  Routine SlashStream{[this] { return ToSlashStream(); }};

  Routine Tired{[this] { return ToTired(3.24f); }};

 private:
  using Shots = std::array<int, 7>;  // columns ahead
  using Slashes = std::array<ENUM::EnemysAbility, 3>;

  Script ToMode(bool bow);
  Script ToDistance(int distance);
  Script ToPlace(int column);

  Script ToArrowStream();
  Script ToDoubleShot();
  Script ToHAngleShotA();
  Script ToHAngleShotB();
  Script ToRain(Shots shots, float rest);
  Script ToDashSlash();
  Script ToTriSlash();
  Script ToSlashes(Slashes slashes);
  Script ToShadowStitch();
  Script ToSlashStream();

  NextTurn Shoot(int columns);
  void CreateShadowArcher();
  void ShowArrows(int left, int of) const;
  void ShowBlades(int left, int of) const;

  // A change that was broken off goes on the next time.
  Routine modeToBow_{[this] { return ToMode(true); }};
  Routine modeToBlade_{[this] { return ToMode(false); }};
  bool hasBow_ = true;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
