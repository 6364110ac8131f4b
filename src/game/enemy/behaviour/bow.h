#pragma once

#include "behaviour.h"

namespace game::enemy {

/// What all archers share: their quiver runs empty. `Weariness` counts how often they have shot.
class Archer : public Behaviour {
 public:
  using Behaviour::Behaviour;

 protected:
  bool PlayerPasses(int rowsBelow) const;  ///< one to three columns ahead
  /// The archer draws his bow without an arrow. The screen tells that after `nameTime` seconds; then he waits for so
  /// many thinks.
  Script DoEmptyShoot(EnemysAbility ability, float nameTime, int thinks);

 private:
  void ShowEmptyName();
};

}  // namespace game::enemy
