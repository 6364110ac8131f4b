#include "keeper_ash_drift_arms.h"

#include "blow.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/parameter.h"
#include "game/sound/se.h"

namespace game::enemy {

using enum EnemysAbility;
using sound::BGM;
using sound::SE;

namespace {

constexpr Step kRest{.Wait = 0.48f};

constexpr Step kChainDoubleSlash[] = {
    {.Action = BOSS_ASHCLAYMORE_PA_UPPERSLASH}, {.Action = BOSS_ASHCLAYMORE_PA_FALLSLASH}, kRest};
constexpr Step kChainDashSlash[] = {{.Action = BOSS_ASHCLAYMORE_PA_DASHUPPERSLASH}, kRest};
constexpr Step kDoubleSlash[] = {
    {.Action = BOSS_ASHCLAYMORE_PB_UPPERSLASH}, {.Action = BOSS_ASHCLAYMORE_PB_FALLSLASH}, kRest};
constexpr Step kRollSlash[] = {Blow(BOSS_ASHCLAYMORE_PB_THRUST_A),
                               {.Action = BOSS_ASHCLAYMORE_PB_THRUST_B},
                               {.Name = TextID::ABILITY_NAME_BIG_ROLL_SLASH, .Action = BOSS_ASHCLAYMORE_PB_ROLLSLASH},
                               kRest};

}  // namespace

AshDriftArms::AshDriftArms(EnemyLogic& logic)
    : Keeper(logic),
      ChainDoubleSlash(*this, kChainDoubleSlash),
      ChainDashSlash(*this, kChainDashSlash),
      DoubleSlash(*this, kDoubleSlash),
      RollSlash(*this, kRollSlash) {}

/// The other routines go on where they were broken off.
void AshDriftArms::OnShaken() { BreakOff(ChainDoubleSlash, ChainDashSlash, DoubleSlash, StepSlash, RollSlash); }

void AshDriftArms::OnRetry() {
  hasSlashedBig_ = false;  // he may do it again; he stays awake, and the ash stays in his sword
  BigSwordSlash.Reset();
  OnShaken();
}

/// Not without end: something may be in his way.
Script AshDriftArms::DoReturnStep() {
  const auto& grid = Logic().Grid;
  for (int step = 0; step < 8 && grid.X() != grid.InitialX(); ++step) {
    co_await Act(grid.X() < grid.InitialX() ? EnemysAbility::MoveBack : EnemysAbility::MoveForward);
  }
}

Script AshDriftArms::DoStepSlash() {
  if (Distance() == 1) {
    Act(EnemysAbility::MoveBack);
    co_await Act(BOSS_ASHCLAYMORE_PB_UPPERSLASH);  // only counts if he had no room to step back
    co_await Act(BOSS_ASHCLAYMORE_PB_FALLSLASH);
  } else {
    co_await Act(BOSS_ASHCLAYMORE_PB_UPPERSLASH);
  }
  co_await Wait(0.48f);
}

Script AshDriftArms::DoAwaken() {
  isAwake_ = true;
  BGM::Get().Stop(0.88f);
  After<&AshDriftArms::PlayAwakening>(1.66f);
  Fight.PlayTheme(1.76f);
  After<&AshDriftArms::PlayAwakeningSwing>(2.16f);
  View().EnemyAnimation.ClipPrefix("PB_");
  co_await Wait(3);
}

void AshDriftArms::PlayAwakening() { View().EnemyAnimation.PlayPose("AWAKENING", 1); }

void AshDriftArms::PlayAwakeningSwing() { SE::Get().Play(EnumSE::SE063_WIND_SLASH_A); }

void AshDriftArms::PlaySmoke() {
  SE::Get().Play(EnumSE::SE108_DROP_LINK_SMOKE);
  effect::Effects::Get().Smoke.BreakSmoke.Play(View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY());
}

void AshDriftArms::GrowSword() {
  PlaySmoke();
  View().EnemyAnimation.Form("A");
}

/// His sword eats the ash around him and grows, before he strikes with it.
Script AshDriftArms::DoBigSwordSlash() {
  const auto& grid = Logic().Grid;
  const int place = MinX() + 4;  // from there, he reaches the end of his field; a player in his way stops him sooner
  while (grid.X() < place || (grid.X() > place && grid.CanStepForward())) {
    co_await Act(grid.X() < place ? EnemysAbility::MoveBack : EnemysAbility::MoveForward);
  }
  View().EnemyAnimation.PlayPose("SWORD_UP", 1);
  co_await NextTurn();
  co_await Wait(1);
  for (const std::string_view growth : {"GROW_UP_A", "GROW_UP_B", "GROW_UP_C", "GROW_UP_D"}) {
    Announce(TextID::BUTTON_TITLE_EAT, EnumSE::NONE);
    if (growth == "GROW_UP_A") {
      Logic().Parameter.IS_SOOTY = true;  // from now on he leaves soot, and his fire
      Logic().Parameter.DROP_COUNT_SOOT = 20;
      After<&AshDriftArms::GrowSword>(0.48f);
    } else {
      After<&AshDriftArms::PlaySmoke>(0.48f);
    }
    View().EnemyAnimation.PlayPose(growth, 1);
    co_await NextTurn();
    co_await Wait(1);
  }
  hasSlashedBig_ = true;
  SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
  co_await Act(BOSS_ASHCLAYMORE_PB_BIG_SWORD_SLASH);
}

}  // namespace game::enemy
