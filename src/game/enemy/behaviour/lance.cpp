#include "behaviour_kind.h"
#include "blow.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/parameter.h"
#include "utility.h"

namespace game::enemy {

using enum EnemysAbility;

namespace {

constexpr Step kThrust[] = {Blow(LONG_LANCE_THRUST), kShortRest};
constexpr Step kPoke[] = {Blow(LONG_LANCE_POKE), kShortRest};
constexpr Step kDoubleThrust[] = {Blow(LONG_LANCE_DOUBLE_THRUST, TextID::ABILITY_NAME_DOUBLE_THRUST), kShortRest};

constexpr Step kHalberdDoubleSlash[] = {
    kNothing, Blow(HALBERD_FALL_SLASH), {.Action = HALBERD_HORIZON_SLASH}, {.Wait = 0.48f}};
constexpr Step kHalberdDoubleThrust[] = {kNothing, Blow(HALBERD_THRUST_A), {.Action = HALBERD_THRUST_B}, kShortRest};
constexpr Step kShieldBreak[] = {kNothing, Blow(HALBERD_SHIELD_BREAK, TextID::ABILITY_NAME_SHIELD_BREAK), kShortRest};
constexpr Step kChargeThrust[] = {kNothing, Blow(HALBERD_CHARGE_THRUST), {.Action = HALBERD_DASH_BASH}, kShortRest};

constexpr Step kComboA[] = {Blow(JABELIN_FALL_SLASH),
                            {.Action = JABELIN_HORIZON_SLASH},
                            Blow(JABELIN_DOUBLE_THRUST, TextID::ABILITY_NAME_DOUBLE_THRUST),
                            kShortRest};
constexpr Step kComboB[] = {
    Blow(JABELIN_DASH_BLOW), {.Action = JABELIN_DASH_BLOW}, {.Action = JABELIN_CHARGE_THRUST}, kShortRest};

/// Keeps two steps away, and thrusts.
class WalkLance : public Behaviour {
 public:
  explicit WalkLance(EnemyLogic& logic)
      : Behaviour(logic), Thrust(*this, kThrust), DoubleThrust(*this, kDoubleThrust) {}

 private:
  Routine* ChooseRoutine() override {
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1:
        SeesPlayer(true);
        if (Logic().Grid.CanStepBackward()) return &MoveBack;
        return OneOf({&Thrust, &DoubleThrust});
      case 2: SeesPlayer(true); return OneOf({&Thrust, &DoubleThrust});
      case 3: return SeesPlayer() ? &MoveForward : Pause(0.64f);
      default: return LoseSight(0.64f);
    }
  }

  void OnDamage() override { StepTowardsAttacker(3); }
  void OnShaken() override { BreakOff(Thrust, DoubleThrust); }

  Routine Thrust;
  Routine DoubleThrust;
};

/// Thrusts at a player who comes within two steps.
class StandingLance : public Behaviour {
 public:
  explicit StandingLance(EnemyLogic& logic) : Behaviour(logic), Thrust(*this, kThrust) {}

 protected:
  Routine* ChooseRoutine() override {
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1:
      case 2: SeesPlayer(true); return &Thrust;
      default: return LoseSight(0.96f);
    }
  }

  Routine Thrust;

 private:
  void OnShaken() override { BreakOff(Thrust); }
  void OnAlarm() override { OnShaken(); }  // it does not go on with a thrust from before
};

/// Bears a lance with two pompons, which hardly hurts.
class PonPonLance : public StandingLance {
 public:
  using StandingLance::StandingLance;

 private:
  void OnLoad() override { Logic().Parameter.Power = 5; }  // percent
};

/// The same, but every other blow cannot be parried, so that a beginner learns to step back.
class TeachingLance : public PonPonLance {
 public:
  explicit TeachingLance(EnemyLogic& logic) : PonPonLance(logic), Poke(*this, kPoke) {}

 private:
  Routine* ChooseRoutine() override {
    Routine* const next = PonPonLance::ChooseRoutine();
    if (next != &Thrust) return next;
    pokes_ = !pokes_;
    return pokes_ ? &Poke : next;
  }

  void OnShaken() override { BreakOff(Thrust, Poke); }

  Routine Poke;
  bool pokes_ = false;
};

/// One of the four knights. His attacks depend on whether the player attacks, guards or staggers.
class ShellFourHalberd : public Behaviour {
 public:
  explicit ShellFourHalberd(EnemyLogic& logic)
      : Behaviour(logic),
        DoubleSlash(*this, kHalberdDoubleSlash),
        DoubleThrust(*this, kHalberdDoubleThrust),
        ShieldBreak(*this, kShieldBreak),
        ChargeThrust(*this, kChargeThrust) {}

 private:
  Routine* ChooseRoutine() override {
    if (actionCount_ > 4) {
      actionCount_ = 0;
      return &MoveDoubleBack;
    }
    const int distance = Distance();
    if (distance < 0) return &MoveForward;  // the player is behind him, which blocks the step: he only thinks again
    switch (distance) {
      case 0: return &StepOutFromPlayer;
      case 1: return NextStrike();
      case 2: return NextApproach();  // without a sign: if the player then steps back, he does not follow
      case 3: return SeesPlayer() ? &MoveForward : Pause(0.48f);
      default: return LoseSight(1.28f);
    }
  }

  Routine* NextStrike() {
    ++actionCount_;
    SeesPlayer(true);
    if (PlayerIsStaggering()) return &QuickThrust;
    if (PlayerIsGuarding()) return &ShieldBreak;
    if (PlayerIsAttacking()) return OneOf({&DoubleThrust, &MoveDoubleBack, &MoveBack, &MoveDoubleBack, &MoveBack});
    return OneOf({&DoubleThrust, &DoubleThrust, &DoubleThrust, &DoubleSlash, &MoveBack});
  }

  Routine* NextApproach() {
    const bool isAttacking = PlayerIsAttacking();
    if (PlayerIsStaggering() || (!isAttacking && PlayerIsGuarding())) return &MoveForward;
    ++actionCount_;
    if (isAttacking) return &ChargeThrust;
    return OneOf({&MoveForward, &MoveForward, &MoveForward, &ChargeThrust, &ChargeThrust});
  }

  void OnDamage() override { AlertByDamage(3); }
  void OnShaken() override { BreakOff(DoubleSlash, DoubleThrust, QuickThrust, ShieldBreak); }

  /// Eight thrusts at high speed. The screen calls them four, as they come in pairs.
  Script DoQuickThrust() {
    KeepPace({.Speed = 250});
    Announce(TextID::ABILITY_NAME_QUAD_THRUST, EnumSE::SE035_ENEMY_ATK_A);
    co_await NextTurn();
    for (int i = 0; i < 4; ++i) {
      co_await Act(HALBERD_QUICK_THRUST_A);
      co_await Act(HALBERD_QUICK_THRUST_B);
    }
    KeepPace({.Speed = 110});  // he keeps it until his next attack
    co_await NextTurn();
    co_await Act(HALBERD_HORIZON_SLASH);
    co_await Act(HALBERD_QUICK_SLASH);
    co_await Wait(0.16f);
  }

  Routine DoubleSlash;
  Routine DoubleThrust;
  Routine ShieldBreak;
  Routine ChargeThrust;  // goes on where it was broken off
  Routine QuickThrust{[this] { return DoQuickThrust(); }};
  int actionCount_ = 0;  // up to his retreat; a stagger doesn't change it
};

/// The same, with music on the stage where he belongs.
class FourKnightHalberd : public ShellFourHalberd {
 public:
  using ShellFourHalberd::ShellFourHalberd;

 private:
  void OnAlarm() override {
    if (IsAtHome(Logic())) PlayMiniBossMusic();
  }

  void OnDead() override { StopMiniBossMusic(); }
};

/// Strikes several times in a row, and withdraws after every third attack or step towards a player who is near.
class SharkJavelin : public Behaviour {
 public:
  explicit SharkJavelin(EnemyLogic& logic) : Behaviour(logic), ComboA(*this, kComboA), ComboB(*this, kComboB) {}

 private:
  Routine* ChooseRoutine() override {
    if (actionCount_ > 2) {
      actionCount_ = 0;
      return OneOf({&MoveDoubleBack, &MoveToFieldEnd});
    }
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1:
        ++actionCount_;
        SeesPlayer(true);
        return OneOf({&ComboA, &ComboA, &ComboA, &ComboA, &ComboA, &ComboB, &ComboB});
      case 2:
        ++actionCount_;
        SeesPlayer(true);
        return OneOf({&MoveForward, &ComboB});
      case 3: return SeesPlayer() ? &MoveForward : Pause(0.64f);
      default: return LoseSight(0.64f);
    }
  }

  void OnDamage() override {
    if (AlertByDamage(3)) Begin(&MoveForward);
  }

  void OnShaken() override { BreakOff(ComboA, ComboB); }

  void OnAlarm() override {
    if (IsAtHome(Logic())) PlayMiniBossMusic();
  }

  void OnDead() override { StopMiniBossMusic(); }

  Routine ComboA;
  Routine ComboB;
  int actionCount_ = 0;  // up to his retreat; a stagger doesn't change it
};

const BehaviourKind kKinds[] = {
    {"AI_WalkLance", Make<WalkLance>},
    {"AI_BambooLance", Make<WalkLance>},
    {"AI_DontMoveLance", Make<StandingLance>},
    {"AI_PonPonLance", Make<PonPonLance>},
    {"AI_TeachingLance", Make<TeachingLance>},
    {"AI_ShellFourHalbert", Make<ShellFourHalberd>},
    {"AI_FourKnightHalbert", Make<FourKnightHalberd>},
    {"AI_SharkJabelin", Make<SharkJavelin>},
};

}  // namespace

}  // namespace game::enemy
