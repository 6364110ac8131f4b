#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the keeper (the boss) of the dark forest can do with his bow, and with the two blades that he draws instead of
/// it. A gauge tells the player how many arrows or blades he has left.
class DarkForestArms : public Keeper {
 protected:
  using Keeper::Keeper;

  void TakeWeapon();  ///< shows how he takes the bow or the blades in hand
  void OnShaken() override;

  // The bow. The numbers in a name tell how many columns ahead of him the arrows come down.
  Routine ArrowStream{[this] { return DoArrowStream(); }};
  Routine DoubleShot{[this] { return DoDoubleShot(); }};
  Routine HighShotA{[this] { return DoHighShotA(); }};
  Routine HighShotB{[this] { return DoHighShotB(); }};
  Routine RainR1234{[this] { return DoRain({1, 2, 3, 4, 3, 2, 1}, 0.48f); }};
  Routine RainR4321{[this] { return DoRain({4, 3, 2, 1, 2, 3, 4}, 0.1f); }};

  // The blades.
  Routine DashSlash{[this] { return DoDashSlash(); }};
  Routine TriSlash{[this] { return DoTriSlash(); }};
  Routine ShadowStitch{[this] { return DoShadowStitch(); }};
  Routine SlashStream{[this] { return DoSlashStream(); }};

  Routine Tired{[this] { return DoTired(); }};  // if it is broken off, he does without the next rest

 private:
  using Shots = std::array<int, 7>;  // columns ahead
  using Slashes = std::array<EnemysAbility, 3>;

  Script DoMode(bool bow);
  Script Finish(Routine& mode);
  Script GoToDistance(int distance);  ///< or as near to it as he can get, like the next one
  Script GoToPlace(int column);

  Script DoArrowStream();
  Script DoDoubleShot();
  Script DoHighShotA();
  Script DoHighShotB();
  Script DoRain(Shots shots, float rest);
  Script DoDashSlash();
  Script DoTriSlash();
  Script DoSlashes(Slashes slashes);
  Script DoShadowStitch();
  Script DoSlashStream();
  Script DoTired();
  void Tire(int attacks) { Weariness(Weariness() + attacks); }  ///< after three he has to rest

  NextTurn Shoot(int columns);
  void CreateShadowArcher();
  void ShowArrows(int left, int of) const;
  void ShowBlades(int left, int of) const;

  // A change of weapons that was broken off goes on the next time.
  Routine modeToBow_{[this] { return DoMode(true); }};
  Routine modeToBlade_{[this] { return DoMode(false); }};
  bool hasBow_ = true;
};

}  // namespace game::enemy
