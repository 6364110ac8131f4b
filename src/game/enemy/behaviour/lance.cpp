#include "lance.h"

#include "blow.h"
#include "game/enemy/logic/logic_root.h"
#include "game/player/model/player_parts.h"
#include "game/sound/bgm.h"
#include "game/stage/logic/logic_root.h"
#include "mind.h"
#include "utility.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

using enum ENUM::EnemysAbility;
using ENUM::TextID;
using SoundSystem::EnumSE;

namespace {

constexpr Step kThrust[] = {Blow(LONG_LANCE_THRUST), kShortRest};
constexpr Step kPoke[] = {Blow(LONG_LANCE_POKE), kShortRest};
constexpr Step kDoubleThrust[] = {Blow(LONG_LANCE_DOUBLE_THRUST, TextID::ABILITY_NAME_DOUBLE_THRUST), kShortRest};

constexpr Step kHalberdDoubleSlash[] = {
    {}, Blow(HALBERD_FALL_SLASH), {.Action = HALBERD_HORIZON_SLASH}, {.Wait = 0.48f, .Stamina = 1}};
constexpr Step kHalberdDoubleThrust[] = {{}, Blow(HALBERD_THRUST_A), {.Action = HALBERD_THRUST_B}, kShortRestWearier};
constexpr Step kShieldBreak[] = {{}, Blow(HALBERD_SHIELD_BREAK, TextID::ABILITY_NAME_SHIELD_BREAK), kShortRestWearier};
constexpr Step kChargeThrust[] = {{}, Blow(HALBERD_CHARGE_THRUST), {.Action = HALBERD_DASH_BASH}, kShortRestWearier};

constexpr Step kComboA[] = {Blow(JABELIN_FALL_SLASH),
                            {.Action = JABELIN_HORIZON_SLASH},
                            Blow(JABELIN_DOUBLE_THRUST, TextID::ABILITY_NAME_DOUBLE_THRUST),
                            kShortRest};
constexpr Step kComboB[] = {
    Blow(JABELIN_DASH_BLOW), {.Action = JABELIN_DASH_BLOW}, {.Action = JABELIN_CHARGE_THRUST}, kShortRest};

}  // namespace

AI_WalkLance::AI_WalkLance(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Behaviour(logic, awakeWaitFrame), Thrust(*this, kThrust), DoubleThrust(*this, kDoubleThrust) {}

Routine* AI_WalkLance::ToForkRoutine() {
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1:
      LockOn(true);
      if (Logic().Grid.IsAvailable_MoveBackward()) return &MoveBack;
      return OneOf({&Thrust, &DoubleThrust});
    case 2: LockOn(true); return OneOf({&Thrust, &DoubleThrust});
    case 3: return LockOn() ? &MoveForward : Pause(0.64f);
    default: return LoseSight(0.64f);
  }
}

AI_DontMoveLance::AI_DontMoveLance(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Behaviour(logic, awakeWaitFrame), Thrust(*this, kThrust) {}

Routine* AI_DontMoveLance::ToForkRoutine() {
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1:
    case 2: LockOn(true); return &Thrust;
    default: return LoseSight(0.96f);
  }
}

void AI_PonPonLance::OnLoad() { Logic().Parameter.AI_MODIFIER_PERCENT_ATTACK = 5; }

AI_TeachingLance::AI_TeachingLance(Logic::LogicRoot& logic, int awakeWaitFrame)
    : AI_PonPonLance(logic, awakeWaitFrame), Poke(*this, kPoke) {}

Routine* AI_TeachingLance::ToForkRoutine() {
  Routine* const next = AI_PonPonLance::ToForkRoutine();
  if (next != &Thrust) return next;
  pokes_ = !pokes_;
  return pokes_ ? &Poke : next;
}

AI_ShellFourHalbert::AI_ShellFourHalbert(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Behaviour(logic, awakeWaitFrame),
      DoubleSlash(*this, kHalberdDoubleSlash),
      DoubleThrust(*this, kHalberdDoubleThrust),
      ShieldBreak(*this, kShieldBreak),
      ChargeThrust(*this, kChargeThrust) {}

/// Eight thrusts at high speed.
Script AI_ShellFourHalbert::ToQuickThrust() {
  SetPace({.Speed = 250});
  Announce(TextID::ABILITY_NAME_QUAD_THRUST, EnumSE::SE035_ENEMY_ATK_A);
  co_await NextTurn();
  for (int i = 0; i < 4; ++i) {
    co_await Act(HALBERD_QUICK_THRUST_A);
    co_await Act(HALBERD_QUICK_THRUST_B);
  }
  SetPace({.Speed = 110});
  co_await NextTurn();
  co_await Act(HALBERD_HORIZON_SLASH);
  co_await Act(HALBERD_QUICK_SLASH);
  StaminaCount(StaminaCount() + 1);
  co_await Wait(0.16f);
}

Routine* AI_ShellFourHalbert::ToForkRoutine() {
  if (actionCount_ > 4) {
    actionCount_ = 0;
    return &MoveDoubleBack;
  }
  const int distance = Distance();
  if (distance < 0) return &MoveForward;
  switch (distance) {
    case 0: return &StepOutFromPlayer;
    case 1: return ToStrike();
    case 2: return ToApproach();
    case 3: return LockOn() ? &MoveForward : Pause(0.48f);
    default: return LoseSight(1.28f);
  }
}

Routine* AI_ShellFourHalbert::ToStrike() {
  ++actionCount_;
  LockOn(true);
  if (Player().Wobble.IsActive()) return &QuickThrust;
  if (Player().Guard.IsGuard()) return &ShieldBreak;
  if (PlayerIsAttacking()) return OneOf({&DoubleThrust, &MoveDoubleBack, &MoveBack, &MoveDoubleBack, &MoveBack});
  return OneOf({&DoubleThrust, &DoubleThrust, &DoubleThrust, &DoubleSlash, &MoveBack});
}

Routine* AI_ShellFourHalbert::ToApproach() {
  if (Player().Wobble.IsActive()) return &MoveForward;
  if (!PlayerIsAttacking()) {
    if (Player().Guard.IsGuard()) return &MoveForward;
    ++actionCount_;
    return OneOf({&MoveForward, &MoveForward, &MoveForward, &ChargeThrust, &ChargeThrust});
  }
  ++actionCount_;
  return &ChargeThrust;
}

void AI_FourKnightHalbert::OnAlarm() {
  const bool atHome = Stage().Primary.Infomation.StageName_Now == ENUM::Stage::TOWER_09;
  if (atHome && SoundSystem::BGM::Get().LoadBGM() != kMiniBossMusic) PlayMiniBossMusic(Logic());
}

void AI_FourKnightHalbert::OnDead() { StopMiniBossMusic(); }

AI_SharkJabelin::AI_SharkJabelin(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Behaviour(logic, awakeWaitFrame), ComboA(*this, kComboA), ComboB(*this, kComboB) {}

Routine* AI_SharkJabelin::ToForkRoutine() {
  if (actionCount_ > 2) {
    actionCount_ = 0;
    return OneOf({&MoveDoubleBack, &MoveRightEdge});
  }
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1:
      ++actionCount_;
      LockOn(true);
      return OneOf({&ComboA, &ComboA, &ComboA, &ComboA, &ComboA, &ComboB, &ComboB});
    case 2:
      ++actionCount_;
      LockOn(true);
      return OneOf({&MoveForward, &ComboB});
    case 3: return LockOn() ? &MoveForward : Pause(0.64f);
    default: return LoseSight(0.64f);
  }
}

void AI_SharkJabelin::OnDamage() {
  if (OnDamageLockOn(3)) SetRoutine(&MoveForward);
}

void AI_SharkJabelin::OnAlarm() {
  if (HomeStage(Logic()) == Stage().Primary.Infomation.StageName_Now) PlayMiniBossMusic(Logic());
}

void AI_SharkJabelin::OnDead() { StopMiniBossMusic(); }

static const Mind kMinds[] = {
    {"AI_WalkLance", Make<AI_WalkLance>},
    {"AI_BambooLance", Make<AI_WalkLance>},
    {"AI_DontMoveLance", Make<AI_DontMoveLance>},
    {"AI_PonPonLance", Make<AI_PonPonLance>},
    {"AI_TeachingLance", Make<AI_TeachingLance>},
    {"AI_ShellFourHalbert", Make<AI_ShellFourHalbert>},
    {"AI_FourKnightHalbert", Make<AI_FourKnightHalbert>},
    {"AI_SharkJabelin", Make<AI_SharkJabelin>},
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
