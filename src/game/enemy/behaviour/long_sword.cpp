#include "behaviour_kind.h"
#include "blow.h"
#include "game/enemy/logic/guard.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/parry.h"
#include "game/enemy/view/view_root.h"
#include "game/names/text_id.h"
#include "game/sound/se.h"

namespace game::enemy {

using enum EnemysAbility;

namespace {

constexpr int kMostChecks = 8;  // after so many looks at the player, a guard or parry ends whatever he does

constexpr Step kFall{.Action = LONG_SWORD_FALL_SLASH};
constexpr Step kHorizon{.Action = LONG_SWORD_HORIZON_SLASH};
constexpr Step kStab{.Action = LONG_SWORD_THRUST};
constexpr Step kRollThrust{.Action = LONG_SWORD_ROLL_THRUST};

constexpr Step kTripleSlash[] = {Blow(NONE), kFall, kHorizon, kRollThrust, kShortRest};
constexpr Step kJumpSlash[] = {kNothing, Blow(LONG_SWORD_JUMP_SLASH, TextID::ABILITY_NAME_JUMP_SLASH), kShortRest};
constexpr Step kThrust[] = {kNothing, kStab, kShortRest};
constexpr Step kQuickSlash[] = {Blow(NONE), kFall, kHorizon, kStab,       kStab,     kStab,
                                kStab,      kStab, kStab,    kRollThrust, kShortRest};

/// What all swordsmen can do. When they are struck from two or three steps away, they come nearer, guard up or not.
class Swordsman : public Behaviour {
 public:
  Swordsman(EnemyLogic& logic, Pace tripleSlash, Pace jumpSlash, float guardCheckTime)
      : Behaviour(logic),
        TripleSlash(*this, kTripleSlash, tripleSlash),
        JumpSlash(*this, kJumpSlash, jumpSlash),
        Guard([this, guardCheckTime] { return DoGuard(guardCheckTime); }) {}

 protected:
  /// Holds the guard while the player attacks, but not for ever.
  Script DoGuard(float checkTime) {
    for (int check = 1;; ++check) {
      if (!Logic().Guard.IsGuarding()) {
        Announce(TextID::ABILITY_NAME_GUARD, EnumSE::SE041_GUARD_START_ENEMY);
        Act(Guard_Hold);
      }
      co_await NextTurn();
      co_await Wait(checkTime);
      if (check == kMostChecks || (Logic().Guard.IsGuarding() && !PlayerIsAttacking())) break;
      co_await NextTurn();
    }
    co_await Act(Guard_Release);
  }

  Routine TripleSlash;
  Routine JumpSlash;
  Routine Guard;

 private:
  void OnDamage() override { StepTowardsAttacker(2); }
  void OnShaken() override { BreakOff(TripleSlash, JumpSlash, Guard); }
};

/// Comes nearer, slashes three times or jumps at the player, and guards while he attacks.
class WalkSword : public Swordsman {
 public:
  explicit WalkSword(EnemyLogic& logic, float guardCheckTime = 0.64f, bool jumps = true)
      : Swordsman(logic, {}, {}, guardCheckTime), jumps_(jumps) {}

 private:
  Routine* ChooseRoutine() override {
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1:
        SeesPlayer(true);
        if (PlayerIsAttacking()) return &Guard;
        return OneOf({&TripleSlash, &TripleSlash, nullptr}, 0.64f);
      case 2:
        if (!jumps_ || !SeesPlayer()) return Pause(0.64f);
        return OneOf({&JumpSlash, &JumpSlash, &MoveForward, nullptr}, 0.64f);
      default: return LoseSight(0.64f);
    }
  }

  bool jumps_;
};

/// The same, but it comes nearer only when it is struck.
class StandingSword : public WalkSword {
 public:
  explicit StandingSword(EnemyLogic& logic) : WalkSword(logic, 1.28f, false) {}
};

/// Jumps at the player when he is two or three steps away. It never guards.
class JumpSlashSword : public Swordsman {
 public:
  explicit JumpSlashSword(EnemyLogic& logic) : Swordsman(logic, {}, {}, 0) {}

 private:
  Routine* ChooseRoutine() override {
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1: SeesPlayer(true); return OneOf({&TripleSlash, &TripleSlash, nullptr}, 0.64f);
      case 2:
      case 3: SeesPlayer(true); return &JumpSlash;
      default: return LoseSight(1);
    }
  }
};

/// The best swordsman: he guards, parries, and strikes nine times when the player staggers.
class AshSword : public Swordsman {
 public:
  explicit AshSword(EnemyLogic& logic)
      : Swordsman(logic, {.Speed = 120}, {.Speed = 150}, 0.64f),
        QuickSlash(*this, kQuickSlash, {.Speed = 450}),
        Thrust(*this, kThrust, {.Speed = 150}) {}

 private:
  Routine* ChooseRoutine() override {
    // A blow from afar makes him step forward in the middle of a parry or guard, which is still up then.
    if (Logic().Parry.IsActive()) return Release(Parry_Release);
    if (Logic().Guard.IsGuarding()) return Release(Guard_Release);
    if (actionCount_ > 3) {
      actionCount_ = 0;
      return &MoveDoubleBack;
    }
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1:
        ++actionCount_;
        SeesPlayer(true);
        if (PlayerIsStaggering()) return &QuickSlash;
        if (!PlayerIsAttacking()) return OneOf({&Parry, &Parry, &Thrust, &Thrust, &MoveDoubleBack});
        return OneOf({&Parry, &Parry, &MoveDoubleBack, &MoveDoubleBack, nullptr}, 0.1f);
      case 2:
        ++actionCount_;
        SeesPlayer(true);
        if (!PlayerIsAttacking()) return OneOf({&JumpSlash, &JumpSlash, &MoveForward});
        return OneOf({&Guard, &Guard, &MoveForward, nullptr}, 0.16f);
      case 3:
        if (!SeesPlayer()) return Pause(0.32f);
        return PlayerIsAttacking() ? &Guard : &MoveForward;
      default: return LoseSight(0.32f);
    }
  }

  Routine* Release(EnemysAbility stance) {
    Act(stance);
    return Pause(0.16f);
  }

  /// Like `DoGuard`, but a parry takes a moment to prepare.
  Script DoParry() {
    for (int check = 1;; ++check) {
      if (!Logic().Parry.IsActive()) {
        View().ChargeBar.Play(0.64f, Logic().Parameter.EffectShift());
        View().EnemyAnimation.Wait();
        Announce(TextID::ABILITY_NAME_PARRY, EnumSE::NONE);
      }
      co_await NextTurn();
      co_await Wait(0.64f);
      sound::SE::Get().Play(EnumSE::SE063_WIND_SLASH_A);
      co_await Act(Parry_Hold_OnRecoil);
      co_await Wait(0.64f);
      if (check == kMostChecks || (Logic().Parry.IsActive() && !PlayerIsAttacking())) break;
      co_await NextTurn();
    }
    co_await Act(Parry_Release);
  }

  int actionCount_ = 0;  // up to his retreat; a stagger doesn't change it
  Routine QuickSlash;    // like the two below, it goes on where it was broken off
  Routine Thrust;
  Routine Parry{[this] { return DoParry(); }};
};

const BehaviourKind kKinds[] = {
    {"LongSword.AI_WalkSword", Make<WalkSword>},
    {"LongSword.AI_DontMoveSword", Make<StandingSword>},
    {"AI_JumpSlashSword", Make<JumpSlashSword>},
    {"AI_AshSword", Make<AshSword>},
};

}  // namespace

}  // namespace game::enemy
