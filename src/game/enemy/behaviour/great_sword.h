#pragma once

#include "behaviour.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What all who bear a great sword can do.
class GreatSword : public Behaviour {
 public:
  GreatSword(Logic::LogicRoot& logic, int awakeWaitFrame);

 protected:
  void OnStagger() override { BreakOff(FallSlash, DashFallSlash, ComboSlash); }

  Routine FallSlash;
  Routine DashFallSlash;
  Routine ComboSlash;
};

/// Strikes whoever is before him. One kind also comes nearer.
class AI_GreatSword : public GreatSword {
 public:
  AI_GreatSword(Logic::LogicRoot& logic, int awakeWaitFrame, bool walks)
      : GreatSword(logic, awakeWaitFrame), walks_(walks) {}

 private:
  Routine* ToForkRoutine() override;
  void OnDamage() override;

  bool walks_;
};

/// One of the four knights: three blows of rising weight, a breath, and two steps back.
class AI_FourKnightSword : public GreatSword {
 public:
  using GreatSword::GreatSword;

 private:
  Routine* ToForkRoutine() override;
  Routine* Next(Routine& first, Routine& second, Routine& third);
  void OnDamage() override { OnDamageLockOn(3); }

  int actionCount_ = 0;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
