#include "behaviour_kind.h"
#include "blow.h"
#include "game/enemy/logic/enemy_logic.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/guard.h"

namespace game::enemy {

using enum EnemysAbility;

namespace {

constexpr Step kDoubleSwing[] = {
    Blow(NONE), {.Action = LARGE_SHIELD_SWING_A}, {.Action = LARGE_SHIELD_SWING_B}, kShortRest};
constexpr Step kShieldBash[] = {
    Blow(NONE, TextID::ABILITY_NAME_SHIELD_BASH), {.Action = LARGE_SHIELD_SHIELD_BASH}, kShortRest};
constexpr Step kGuardThrust[] = {Blow(NONE), {.Action = GREAT_SHIELD_GUARD_THRUST}, kShortRest};

constexpr Step kKnightDoubleSlash[] = {
    {.Action = LARGE_SHIELD_SWING_A}, {.Action = LARGE_SHIELD_SWING_B}, {.Wait = 0.64f}};
constexpr Step kKnightQuickSlashes[] = {{.Action = LARGE_SHIELD_QUICK_DASH_SWING},
                                        {.Action = LARGE_SHIELD_QUICK_SWING},
                                        {.Action = LARGE_SHIELD_QUICK_SWING},
                                        {.Action = LARGE_SHIELD_QUICK_FALL_SWING},
                                        {.Wait = 0.64f}};
constexpr Step kKnightShieldBash[] = {{.Action = LARGE_SHIELD_SHIELD_BASH}, {.Wait = 0.41f}};

/// What the soldiers with a large shield share.
class LargeShield : public Behaviour {
 public:
  using Behaviour::Behaviour;

 protected:
  /// Holds the guard as long as the player attacks, but not for ever. If it breaks, the stagger ends this. A stun does
  /// so, too, but leaves the guard up, and the soldier may strike from behind it.
  Script DoGuard(float checkTime) {
    constexpr int kMostChecks = 8;
    Announce(TextID::ABILITY_NAME_GUARD, EnumSE::SE041_GUARD_START_ENEMY);
    co_await Act(Guard_Hold);
    for (int check = 1;; ++check) {
      co_await Wait(checkTime);
      if (check == kMostChecks || !PlayerIsAttacking()) break;
      co_await NextTurn();
    }
    co_await Act(Guard_Release);
  }
};

/// Guards while the player attacks, and swings or bashes when he does not.
class WalkShield : public LargeShield {
 public:
  explicit WalkShield(EnemyLogic& logic)
      : LargeShield(logic),
        Guard([this] { return DoGuard(0.16f); }),
        DoubleSwing(*this, kDoubleSwing),
        ShieldBash(*this, kShieldBash) {}

 private:
  Routine* ChooseRoutine() override {
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1: SeesPlayer(true); return PlayerIsAttacking() ? &Guard : OneOf({&DoubleSwing, &DoubleSwing, &Guard});
      case 2:
        if (!SeesPlayer()) return Pause(0.2f);
        return PlayerIsAttacking() ? &Guard : OneOf({&MoveForward, &ShieldBash});
      case 3: return SeesPlayer() ? OneOf({&MoveForward, nullptr}, 0.2f) : Pause(0.2f);
      default: return LoseSight(0.96f);
    }
  }

  void OnDamage() override { AlertByDamage(2); }
  void OnShaken() override { BreakOff(Guard, DoubleSwing, ShieldBash); }
  void OnRetry() override { BreakOff(Guard); }  // by then its guard is down

  Routine Guard;
  Routine DoubleSwing;
  Routine ShieldBash;
};

/// Only guards, and for long.
class GuardOnlyShield : public LargeShield {
 public:
  explicit GuardOnlyShield(EnemyLogic& logic) : LargeShield(logic), Guard([this] { return DoGuard(3.6f); }) {}

 private:
  Routine* ChooseRoutine() override {
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1: SeesPlayer(true); return &Guard;
      case 2: return SeesPlayer() && PlayerIsAttacking() ? &Guard : Pause(0.1f);
      default: return LoseSight(0.24f);
    }
  }

  void OnDamage() override { AlertByDamage(2); }
  void OnShaken() override { BreakOff(Guard); }
  void OnRetry() override { BreakOff(Guard); }

  Routine Guard;
};

/// Comes to stand behind its great shield, and thrusts from there.
class GreatShield : public Behaviour {
 public:
  explicit GreatShield(EnemyLogic& logic) : Behaviour(logic), GuardThrust(*this, kGuardThrust) {}

 private:
  Routine* ChooseRoutine() override {
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1:
        SeesPlayer(true);
        if (Logic().Guard.IsGuarding()) return &GuardThrust;
        HoldGuard(true);
        return Pause(0.48f);
      case 2:
        if (SeesPlayer()) HoldGuard(true);
        SeesPlayer(true);  // now it only notices him; the shield comes up at its next choice
        return Pause(0.48f);
      case 3:
        if (SeesPlayer()) HoldGuard(PlayerIsAttacking());
        return Pause(0.48f);
      default: return LoseSight(0.96f);
    }
  }

  void OnDamage() override { AlertByDamage(3); }

  void OnShaken() override { BreakOff(GuardThrust); }

  void HoldGuard(bool guard) {
    if (Logic().Guard.IsGuarding() != guard) Act(guard ? Guard_Passive : Guard_Release);
  }

  Routine GuardThrust;
};

/// The knight with the large shield. He guards when the player attacks, and strikes when he does not.
class ShieldKnight : public Behaviour {
 public:
  explicit ShieldKnight(EnemyLogic& logic)
      : Behaviour(logic),
        DoubleSlash(*this, kKnightDoubleSlash),
        QuickSlashes(*this, kKnightQuickSlashes),
        ShieldBash(*this, kKnightShieldBash) {}

 private:
  Routine* ChooseRoutine() override {
    const bool guards = Logic().Guard.IsGuarding();
    const bool canBack = Logic().Grid.CanStepBackward();
    const int distance = Distance();
    if (distance == 0) {
      if (!canBack) return Pause(1);
      SeesPlayer(true);
      return &MoveBack;
    }
    if (distance < 0 || distance > 3) return LoseSight(0.96f);
    if (distance < 3) SeesPlayer(true);
    if (distance == 3 && !SeesPlayer()) return guards ? &GuardRelease : Pause(0.32f);
    if (PlayerIsAttacking()) {
      if (distance > 1 || !canBack) return &GuardHold;
      return OneOf({&GuardHold, &GuardHold, &MoveBack, &MoveDoubleBack});
    }
    if (guards) return &GuardRelease;
    switch (distance) {
      case 1: return OneOf({&QuickSlashes, &QuickSlashes, &DoubleSlash});
      case 2: return OneOf({&ShieldBash, &ShieldBash, nullptr}, 0.96f);
      default: return &MoveForward;
    }
  }

  void OnDamage() override { StepTowardsAttacker(2); }
  void OnShaken() override { BreakOff(GuardHold, GuardRelease, DoubleSlash, QuickSlashes, ShieldBash); }

  Script DoGuardHold() {
    if (!Logic().Guard.IsGuarding()) {
      co_await Act(Guard_Hold);
      co_await Wait(1.92f);
    }
    co_await Wait(0.32f);
  }

  Script DoGuardRelease() {
    co_await Act(Guard_Release);
    co_await Wait(0.06f);
  }

  Routine DoubleSlash;
  Routine QuickSlashes;
  Routine ShieldBash;
  Routine GuardHold{[this] { return DoGuardHold(); }};
  Routine GuardRelease{[this] { return DoGuardRelease(); }};
};

const BehaviourKind kKinds[] = {
    {"AI_WalkShield", Make<WalkShield>},
    {"AI_GuardOnlyShield", Make<GuardOnlyShield>},
    {"AI_GuardOnlyGreat", Make<GreatShield>},
    {"AI_LargeShield_C", Make<ShieldKnight>},
};

}  // namespace

}  // namespace game::enemy
