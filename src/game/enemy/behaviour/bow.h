#pragma once

#include "behaviour.h"

namespace game::enemy {

/// What all archers share: a quiver runs empty.
class Archer : public Behaviour {
 public:
  using Behaviour::Behaviour;

 protected:
  bool PlayerPasses(int rowsBelow) const;                                     ///< below him, and in front
  Script DoEmptyShoot(EnemysAbility ability, float nameTime, int wondering);  ///< thinks until he sees it

 private:
  void ShowEmptyName();
};

}  // namespace game::enemy
