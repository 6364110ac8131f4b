#include "behaviour_kind.h"
#include "blow.h"
#include "game/enemy/logic/parameter.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/stagger.h"
#include "game/sound/bgm.h"
#include "game/stage/logic/stage_settings.h"
#include "utility.h"

namespace game::enemy {

using enum EnemysAbility;

namespace {

constexpr Step kThrust[] = {Blow(LONG_LANCE_THRUST), kShortRest};
constexpr Step kPoke[] = {Blow(LONG_LANCE_POKE), kShortRest};
constexpr Step kDoubleThrust[] = {Blow(LONG_LANCE_DOUBLE_THRUST, TextID::ABILITY_NAME_DOUBLE_THRUST), kShortRest};

constexpr Step kHalberdDoubleSlash[] = {
    {}, Blow(HALBERD_FALL_SLASH), {.Action = HALBERD_HORIZON_SLASH}, {.Wait = 0.48f, .Weariness = 1}};
constexpr Step kHalberdDoubleThrust[] = {{}, Blow(HALBERD_THRUST_A), {.Action = HALBERD_THRUST_B}, kShortRestWearier};
constexpr Step kShieldBreak[] = {{}, Blow(HALBERD_SHIELD_BREAK, TextID::ABILITY_NAME_SHIELD_BREAK), kShortRestWearier};
constexpr Step kChargeThrust[] = {{}, Blow(HALBERD_CHARGE_THRUST), {.Action = HALBERD_DASH_BASH}, kShortRestWearier};

constexpr Step kComboA[] = {Blow(JABELIN_FALL_SLASH),
                            {.Action = JABELIN_HORIZON_SLASH},
                            Blow(JABELIN_DOUBLE_THRUST, TextID::ABILITY_NAME_DOUBLE_THRUST),
                            kShortRest};
constexpr Step kComboB[] = {
    Blow(JABELIN_DASH_BLOW), {.Action = JABELIN_DASH_BLOW}, {.Action = JABELIN_CHARGE_THRUST}, kShortRest};

/// Keeps two steps away, and thrusts.
class WalkLance : public Behaviour {
 public:
  WalkLance(EnemyLogic& logic, int awakeWaitFrames)
      : Behaviour(logic, awakeWaitFrames), Thrust(*this, kThrust), DoubleThrust(*this, kDoubleThrust) {}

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

/// Thrusts at whoever comes within two steps.
class StandingLance : public Behaviour {
 public:
  StandingLance(EnemyLogic& logic, int awakeWaitFrames) : Behaviour(logic, awakeWaitFrames), Thrust(*this, kThrust) {}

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
  void OnAlarm() override { OnShaken(); }
};

/// His lance bears two pompons: it tickles.
class PonPonLance : public StandingLance {
 public:
  using StandingLance::StandingLance;

 private:
  void OnLoad() override { Logic().Parameter.AI_MODIFIER_PERCENT_ATTACK = 5; }
  void OnAlarm() override {}
};

/// Tickles too, and every other time so that only a step back helps.
class TeachingLance : public PonPonLance {
 public:
  TeachingLance(EnemyLogic& logic, int awakeWaitFrames) : PonPonLance(logic, awakeWaitFrames), Poke(*this, kPoke) {}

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

/// One of the four knights: reads whether the player attacks, guards or staggers.
class ShellFourHalberd : public Behaviour {
 public:
  ShellFourHalberd(EnemyLogic& logic, int awakeWaitFrames)
      : Behaviour(logic, awakeWaitFrames),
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
    if (distance < 0) return &MoveForward;
    switch (distance) {
      case 0: return &StepOutFromPlayer;
      case 1: return NextStrike();
      case 2: return NextApproach();
      case 3: return SeesPlayer() ? &MoveForward : Pause(0.48f);
      default: return LoseSight(1.28f);
    }
  }

  Routine* NextStrike() {
    ++actionCount_;
    SeesPlayer(true);
    if (Player().Stagger.IsActive()) return &QuickThrust;
    if (Player().Guard.IsGuarding()) return &ShieldBreak;
    if (PlayerIsAttacking()) return OneOf({&DoubleThrust, &MoveDoubleBack, &MoveBack, &MoveDoubleBack, &MoveBack});
    return OneOf({&DoubleThrust, &DoubleThrust, &DoubleThrust, &DoubleSlash, &MoveBack});
  }

  Routine* NextApproach() {
    if (Player().Stagger.IsActive()) return &MoveForward;
    if (!PlayerIsAttacking()) {
      if (Player().Guard.IsGuarding()) return &MoveForward;
      ++actionCount_;
      return OneOf({&MoveForward, &MoveForward, &MoveForward, &ChargeThrust, &ChargeThrust});
    }
    ++actionCount_;
    return &ChargeThrust;
  }

  void OnDamage() override { AlertByDamage(3); }
  void OnShaken() override { BreakOff(DoubleSlash, DoubleThrust, QuickThrust, ShieldBreak); }

  /// Eight thrusts at high speed.
  Script DoQuickThrust() {
    KeepPace({.Speed = 250});
    Announce(TextID::ABILITY_NAME_QUAD_THRUST, EnumSE::SE035_ENEMY_ATK_A);
    co_await NextTurn();
    for (int i = 0; i < 4; ++i) {
      co_await Act(HALBERD_QUICK_THRUST_A);
      co_await Act(HALBERD_QUICK_THRUST_B);
    }
    KeepPace({.Speed = 110});
    co_await NextTurn();
    co_await Act(HALBERD_HORIZON_SLASH);
    co_await Act(HALBERD_QUICK_SLASH);
    Weariness(Weariness() + 1);
    co_await Wait(0.16f);
  }

  Routine DoubleSlash;
  Routine DoubleThrust;
  Routine ShieldBreak;
  Routine ChargeThrust;
  Routine QuickThrust{[this] { return DoQuickThrust(); }};
  int actionCount_ = 0;
};

/// The same, with music.
class FourKnightHalberd : public ShellFourHalberd {
 public:
  using ShellFourHalberd::ShellFourHalberd;

 private:
  void OnAlarm() override {
    const bool atHome = Stage().Settings.Loaded.Now == Stage::TOWER_09;
    if (atHome && sound::BGM::Get().Track() != kMiniBossMusic) PlayMiniBossMusic(Logic());
  }

  void OnDead() override { StopMiniBossMusic(); }
};

/// Strikes whole series, and withdraws after the third.
class SharkJavelin : public Behaviour {
 public:
  SharkJavelin(EnemyLogic& logic, int awakeWaitFrames)
      : Behaviour(logic, awakeWaitFrames), ComboA(*this, kComboA), ComboB(*this, kComboB) {}

 private:
  Routine* ChooseRoutine() override {
    if (actionCount_ > 2) {
      actionCount_ = 0;
      return OneOf({&MoveDoubleBack, &MoveRightEdge});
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
    if (HomeStage(Logic()) == Stage().Settings.Loaded.Now) PlayMiniBossMusic(Logic());
  }

  void OnDead() override { StopMiniBossMusic(); }

  Routine ComboA;
  Routine ComboB;
  int actionCount_ = 0;
};

const BehaviourKind kMinds[] = {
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
