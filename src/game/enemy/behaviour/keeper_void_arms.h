#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the void sword can do: the rabbit's own blows, as fast and as hard as the fight asks for.
class VoidArms : public Keeper {
 protected:
  VoidArms(EnemyLogic& logic, int awakeWaitFrames);

  void OnShaken() override;

  Routine JumpSlash;
  Routine SingleDashSlash;
  Routine TripleSlash;
  Routine FullCombo;
  Routine QuickFullCombo;

  Pace pace_;  ///< in percent

 private:
  Script DoAttack(std::span<const Step> steps, int speed);
};

}  // namespace game::enemy
