#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the dark forest's keeper can do with his bow, and with the two blades that he draws instead of it. A gauge
/// tells the player what is left in his hands.
class DarkForestArms : public Keeper {
 protected:
  DarkForestArms(EnemyLogic& logic, int awakeWaitFrames) : Keeper(logic, awakeWaitFrames) {}

  void TakeWeapon();  ///< shows the one in use
  void OnShaken() override;

  // The bow.
  Routine ArrowStream{[this] { return DoArrowStream(); }};
  Routine DoubleShot{[this] { return DoDoubleShot(); }};
  Routine HAngleShotA{[this] { return DoHAngleShotA(); }};
  Routine HAngleShotB{[this] { return DoHAngleShotB(); }};
  Routine RainR1234{[this] { return DoRain({1, 2, 3, 4, 3, 2, 1}, 0.48f); }};
  Routine RainR4321{[this] { return DoRain({4, 3, 2, 1, 2, 3, 4}, 0.1f); }};

  // The blades.
  Routine DashSlash{[this] { return DoDashSlash(); }};
  Routine TriSlash{[this] { return DoTriSlash(); }};
  Routine ShadowStitch{[this] { return DoShadowStitch(); }};
  Routine SlashStream{[this] { return DoSlashStream(); }};

  Routine Tired{[this] { return DoTired(3.24f); }};

 private:
  using Shots = std::array<int, 7>;  // columns ahead
  using Slashes = std::array<EnemysAbility, 3>;

  Script DoMode(bool bow);
  Script GoToDistance(int distance);
  Script GoToPlace(int column);

  Script DoArrowStream();
  Script DoDoubleShot();
  Script DoHAngleShotA();
  Script DoHAngleShotB();
  Script DoRain(Shots shots, float rest);
  Script DoDashSlash();
  Script DoTriSlash();
  Script DoSlashes(Slashes slashes);
  Script DoShadowStitch();
  Script DoSlashStream();

  NextTurn Shoot(int columns);
  void CreateShadowArcher();
  void ShowArrows(int left, int of) const;
  void ShowBlades(int left, int of) const;

  // A change that was broken off goes on the next time.
  Routine modeToBow_{[this] { return DoMode(true); }};
  Routine modeToBlade_{[this] { return DoMode(false); }};
  bool hasBow_ = true;
};

}  // namespace game::enemy
