#pragma once

#include "behaviour.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What all archers share: a quiver runs empty.
class Archer : public Behaviour {
 public:
  using Behaviour::Behaviour;

 protected:
  bool PlayerPasses(int rowsBelow) const;                                           ///< below him, and in front
  Script ToEmptyShoot(ENUM::EnemysAbility ability, float nameTime, int wondering);  ///< thinks until he sees it

 private:
  void DisplayEmptyName();
};

/// What all who bear a hunter's bow can do. After the third arrow they reach for one that is not there.
class HunterBow : public Archer {
 public:
  HunterBow(Logic::LogicRoot& logic, int awakeWaitFrame);

 protected:
  Routine* ToForkRoutine() final { return StaminaCount() > 2 ? &EmptyShoot : ToAim(); }
  virtual Routine* ToAim() = 0;
  void OnStagger() override { BreakOff(ShootR3, ShootR4, DoubleShoot, TripleShoot, FallShootR3, EmptyShoot); }
  Routine* ShootAtSight();
  void Hide(bool hide);  ///< under leaves, where blows hurt three times as much
  bool IsHiding() const { return isHiding_; }

  Routine ShootR3;
  Routine ShootR4;
  Routine DoubleShoot;
  Routine TripleShoot;
  Routine FallShootR3;

 private:
  Routine EmptyShoot;
  bool isHiding_ = false;
};

/// Steps back from whoever is close.
class AI_WalkHunterBow : public HunterBow {
 public:
  using HunterBow::HunterBow;

 private:
  Routine* ToAim() override;
};

class AI_DontMoveHunterBow : public HunterBow {
 public:
  using HunterBow::HunterBow;

 private:
  Routine* ToAim() override;
};

/// Also shoots down at whoever passes two rows below.
class AI_FallShootBow : public HunterBow {
 public:
  using HunterBow::HunterBow;

 private:
  bool IsReady() override { return AwakeWaitCheck() && IsAvailableThinking(false); }
  Routine* ToAim() override;
};

/// Sleeps under leaves.
class AI_HideBow : public HunterBow {
 public:
  using HunterBow::HunterBow;

 private:
  Routine* ToAim() override;
  void OnLoad() override;
  void OnDamage() override;
};

/// Lies in wait under leaves for a player who sleeps or is caught in a trap.
class AI_SleepKillerBow : public HunterBow {
 public:
  using HunterBow::HunterBow;

 private:
  bool IsReady() override { return AwakeWaitCheck() && IsAvailableThinking(false); }
  Routine* ToAim() override;
  void OnLoad() override { Hide(true); }
  void OnDamage() override { LockOn(true); }
};

/// One shot, and the bow is empty.
class CrossBow : public Archer {
 public:
  CrossBow(Logic::LogicRoot& logic, int awakeWaitFrame);

 protected:
  Routine* ToForkRoutine() final { return StaminaCount() > 0 ? &EmptyShoot : ToAim(); }
  virtual Routine* ToAim() = 0;
  void OnStagger() override { BreakOff(Shoot, EmptyShoot); }

  Routine Shoot;

 private:
  Routine EmptyShoot;
};

class AI_DontMoveCrossBow : public CrossBow {
 public:
  using CrossBow::CrossBow;

 private:
  Routine* ToAim() override;
};

class AI_WalkCrossBow : public CrossBow {
 public:
  using CrossBow::CrossBow;

 private:
  Routine* ToAim() override;
};

/// The shadow that the archer of the dark forest throws: three arrows, and it is gone.
class AI_ShadowArcherDark : public Behaviour {
 public:
  AI_ShadowArcherDark(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  bool IsReady() override { return IsAvailableThinking(true); }
  Routine* ToForkRoutine() override;
  void OnStagger() override { BreakOff(Shoot); }
  Script ToShoot();

  Routine Shoot{[this] { return ToShoot(); }};
  bool hasShot_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
