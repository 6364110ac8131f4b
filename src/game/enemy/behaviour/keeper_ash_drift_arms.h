#pragma once

#include "keeper.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What the ash drift's keeper can do with his claymore: in his chains, free of them, and with his last strength.
class AshDriftArms : public Keeper {
 protected:
  AshDriftArms(Logic::LogicRoot& logic, int awakeWaitFrame);

  void OnStagger() override;
  void OnRetry() override;

  bool IsAwake() const { return isAwake_; }
  bool HasSlashedBig() const { return hasSlashedBig_; }
  bool IsSooty() const { return isSooty_; }  ///< his sword has eaten ash

  Routine ChainDoubleSlash;
  Routine ChainDashSlash;
  Routine DoubleSlash;
  Routine RollSlash;
  Routine StepSlash{[this] { return ToStepSlash(); }};
  Routine ReturnStep{[this] { return ToReturnStep(); }};
  Routine BreakAllChainMotion{[this] { return ToAwaken(); }};
  Routine BigSwordSlash{[this] { return ToBigSwordSlash(); }};

 private:
  Script ToReturnStep();
  Script ToStepSlash();
  Script ToAwaken();
  Script ToBigSwordSlash();
  void PlayAwakening();
  void PlayAwakeningSwing();
  void PlaySmoke();
  void GrowSword();

  bool isAwake_ = false;
  bool hasSlashedBig_ = false;
  bool isSooty_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
