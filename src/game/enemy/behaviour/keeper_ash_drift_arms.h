#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the keeper (the boss) of the ash drift can do with his claymore: in his chains, free of them, and with his last
/// strength.
class AshDriftArms : public Keeper {
 protected:
  explicit AshDriftArms(EnemyLogic& logic);

  void OnShaken() override;
  void OnRetry() override;

  bool IsAwake() const { return isAwake_; }
  bool HasSlashedBig() const { return hasSlashedBig_; }

  Routine ChainDoubleSlash;
  Routine ChainDashSlash;
  Routine DoubleSlash;
  Routine RollSlash;
  Routine StepSlash{[this] { return DoStepSlash(); }};
  Routine ReturnStep{[this] { return DoReturnStep(); }};
  Routine Awaken{[this] { return DoAwaken(); }};
  Routine BigSwordSlash{[this] { return DoBigSwordSlash(); }};

 private:
  Script DoReturnStep();
  Script DoStepSlash();
  Script DoAwaken();
  Script DoBigSwordSlash();
  void PlayAwakening();
  void PlayAwakeningSwing();
  void PlaySmoke();
  void GrowSword();

  bool isAwake_ = false;
  bool hasSlashedBig_ = false;
};

}  // namespace game::enemy
