#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the sword of the void can do: the blows that the player has with the rabbit's sword. `pace_` tells how fast and
/// how hard they are.
class VoidArms : public Keeper {
 protected:
  explicit VoidArms(EnemyLogic& logic);

  void OnShaken() override;

  Routine JumpSlash;
  Routine SingleDashSlash;
  Routine TripleSlash;
  Routine FullCombo;
  Routine QuickFullCombo;

  Pace pace_;

 private:
  Script DoAttack(std::span<const Step> steps, int speed);
};

}  // namespace game::enemy
