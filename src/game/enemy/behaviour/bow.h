#pragma once

#include "behaviour.h"

namespace game::enemy {

/// What archers share whose quiver runs empty. `Weariness` counts how often they have shot.
class Archer : public Behaviour {
 public:
  using Behaviour::Behaviour;

 protected:
  bool PlayerPasses(int rowsBelow) const;  ///< one to three columns ahead
  /// The archer draws his bow without an arrow, and then waits for so many thinks. The screen tells it after `nameTime`
  /// seconds, also if he was stunned.
  Script DoEmptyShoot(EnemysAbility ability, float nameTime, int thinks);

 private:
  void ShowEmptyName();
};

}  // namespace game::enemy
