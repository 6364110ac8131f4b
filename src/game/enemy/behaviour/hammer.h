#pragma once

#include "behaviour.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What all who bear a hammer can do. Where the ground ends before them they stamp rather than swing.
class Hammer : public Behaviour {
 public:
  Hammer(Logic::LogicRoot& logic, int awakeWaitFrame);

 protected:
  bool IsGroundAhead() const;
  Routine* SwingOrStamp();
  void OnStagger() override { BreakOff(Swing, Stamp, DashSwing); }
  void OnAlarm() override { OnStagger(); }

  Routine Swing;
  Routine Stamp;
  Routine DashSwing;
};

class AI_WalkHammer : public Hammer {
 public:
  using Hammer::Hammer;

 private:
  Routine* ToForkRoutine() override;
  void OnDamage() override;
};

class AI_DontMoveHammer : public Hammer {
 public:
  using Hammer::Hammer;

 private:
  Routine* ToForkRoutine() override;
  void OnDamage() override;
};

/// Steps back from whoever is close, and strikes six times from two steps away.
class AI_BigHammer : public Hammer {
 public:
  AI_BigHammer(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnDamage() override;

  Routine ComboSwing;
};

/// Waits beside a loose rock until the player passes below.
class AI_TrapHammer : public Hammer {
 public:
  using Hammer::Hammer;

 private:
  bool IsReady() override { return AwakeWaitCheck() && IsAvailableThinking(false); }
  Routine* ToForkRoutine() override;
  void OnStagger() override {}
  bool FindTrapRock() const;
};

/// A trunk for a weapon: stamps and swings in turn.
class AI_BigLog : public Behaviour {
 public:
  AI_BigLog(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnStagger() override { BreakOff(BigStamp, BigSwing); }
  void OnAlarm() override;
  void OnDead() override;

  Routine BigStamp;
  Routine BigSwing;
  bool swings_ = false;
};

class AI_DontMoveLog : public Behaviour {
 public:
  AI_DontMoveLog(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnStagger() override { BreakOff(FallStamp); }

  Routine FallStamp;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
