#include "keeper_forest_arms.h"

#include <algorithm>

#include "game/effect/effects.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemy.h"
#include "game/names/text_id.h"
#include "game/sound/se.h"
#include "game/stage/logic/ground.h"
#include "game/ui/status/keeper_bars.h"

namespace game::enemy {

using enum EnemysAbility;
using sound::SE;

namespace {

constexpr EnemysAbility kShots[] = {BOSS_DARKFOREST_ARCHER_HI_ANGLE_SHOT_R1, BOSS_DARKFOREST_ARCHER_HI_ANGLE_SHOT_R2,
                                    BOSS_DARKFOREST_ARCHER_HI_ANGLE_SHOT_R3, BOSS_DARKFOREST_ARCHER_HI_ANGLE_SHOT_R4};
constexpr EnemysAbility kQuickSlashes[] = {BOSS_DARKFOREST_ARCHER_QUICK_SLASH_1, BOSS_DARKFOREST_ARCHER_QUICK_SLASH_2,
                                           BOSS_DARKFOREST_ARCHER_QUICK_SLASH_3, BOSS_DARKFOREST_ARCHER_QUICK_SLASH_4,
                                           BOSS_DARKFOREST_ARCHER_QUICK_SLASH_5, BOSS_DARKFOREST_ARCHER_QUICK_SLASH_6};

constexpr int kShootingPlace = 4;  // columns from the first one of his field
constexpr int kStitchingPlace = 5;
constexpr int kBlades = 9;
constexpr engine::Colour kStitchLight{255, 235, 4, 255};

}  // namespace

void DarkForestArms::OnShaken() {
  BreakOff(ArrowStream, DoubleShot, HighShotA, HighShotB, RainR1234, RainR4321, DashSlash, TriSlash, ShadowStitch,
           SlashStream);
}

void DarkForestArms::ShowArrows(int left, int of) const { ui::UIRoot::Get().KeeperForestBar.Arrow(left, of); }

void DarkForestArms::ShowBlades(int left, int of) const { ui::UIRoot::Get().KeeperForestBar.SilverBlade(left, of); }

void DarkForestArms::TakeWeapon() {
  if (hasBow_) {
    Play("MODE_TO_BOW", 1);
    SE::Get().Play(EnumSE::SE053_CHAIN_BREAK_A, 0.68f);
    View().EnemyAnimation.ClipPrefix("");
  } else {
    Play("MODE_TO_BLADE", 1);
    SE::Get().Play(EnumSE::SE063_WIND_SLASH_A, 0.32f);
    SE::Get().Play(EnumSE::SE064_WIND_SLASH_B, 0.88f);
    View().EnemyAnimation.ClipPrefix("BL_");
  }
}

Script DarkForestArms::DoMode(bool bow) {
  do {
    if (hasBow_ != bow) {
      hasBow_ = bow;
      TakeWeapon();
      co_await NextTurn();
    }
    co_await NextTurn();
    co_await Wait(1);
  } while (hasBow_ != bow);  // shaken meanwhile, he has taken the other one
}

Script DarkForestArms::Finish(Routine& mode) {
  while (!mode.Update()) co_await NextTurn();
  co_await NextTurn();
}

Script DarkForestArms::GoToDistance(int distance) {
  while (Distance() != distance && Walk(Distance() > distance)) co_await NextTurn();
  co_await NextTurn();
}

Script DarkForestArms::GoToPlace(int column) {
  const int target = MinX() + column;
  const auto& grid = Logic().Grid;
  while (grid.X() != target && Walk(target < grid.X())) co_await NextTurn();
  co_await NextTurn();
}

Script DarkForestArms::DoArrowStream() {
  ui::UIRoot::Get().KeeperForestBar.Hide();
  co_await GoToDistance(2);
  co_await Finish(modeToBow_);
  Announce(TextID::ABILITY_NAME_ARROW_STORM, EnumSE::SE060_GRIP_ASH_SWORD);
  co_await Act(BOSS_DARKFOREST_ARCHER_ARROW_STREAM);
  co_await Wait(0.64f);
  co_await GoToPlace(kShootingPlace);
  Tire(3);
}

Script DarkForestArms::DoDoubleShot() {
  ShowArrows(4, 4);
  co_await Finish(modeToBow_);
  for (const int left : {3, 2}) {
    ShowArrows(left, 4);
    Announce(TextID::NONE, EnumSE::SE060_GRIP_ASH_SWORD);
    co_await Act(BOSS_DARKFOREST_ARCHER_SINGLE_SHOT);
  }
  ShowArrows(0, 4);
  Announce(TextID::ABILITY_NAME_DOUBLE_SHOT, EnumSE::SE060_GRIP_ASH_SWORD);
  co_await Act(BOSS_DARKFOREST_ARCHER_DOUBLE_SHOT);
  View().ChargeBar.PlayDelay(4);
  ui::UIRoot::Get().KeeperForestBar.Hide(4);
  co_await Wait(4);
  Tire(1);
}

NextTurn DarkForestArms::Shoot(int columns) {
  const EnemysAbility shot = kShots[columns - 1];
  MarkTarget(shot, columns);
  return Act(shot);
}

/// Each arrow comes down where the player stands.
Script DarkForestArms::DoHighShotA() {
  ShowArrows(7, 7);
  co_await GoToPlace(kShootingPlace);
  co_await Finish(modeToBow_);
  Announce(TextID::ABILITY_NAME_ARROW_RAIN, EnumSE::SE060_GRIP_ASH_SWORD);
  for (int left = 6; left >= 0; --left) {
    ShowArrows(left, 7);
    co_await Shoot(std::clamp(Distance(), 1, 4));
    co_await Wait(0.27f);
  }
  View().ChargeBar.PlayDelay(4);
  ui::UIRoot::Get().KeeperForestBar.Hide(4);
  co_await Wait(4);
  Tire(1);
}

/// A shadow appears behind him, and shoots as well.
Script DarkForestArms::DoHighShotB() {
  ShowArrows(3, 3);
  co_await GoToPlace(kShootingPlace);
  co_await Finish(modeToBow_);
  Announce(TextID::ENCHANT_NAME_SHADOW_BLINK, EnumSE::NONE);
  co_await Play("CREATE_SHADOW", 0.19f);
  co_await Wait(0.21f);
  CreateShadowArcher();
  co_await NextTurn();
  View().ChargeBar.Play(0.92f, Logic().Parameter.EffectShift());
  co_await Play("SHOT_A60_CHARGE", 0.52f);
  co_await Wait(0.96f);
  for (int left = 2; left >= 0; --left) {
    ShowArrows(left, 3);
    co_await Shoot(2);
  }
  ui::UIRoot::Get().KeeperForestBar.Hide(1.44f);
  co_await Wait(1.44f);
  Tire(1);
}

void DarkForestArms::CreateShadowArcher() {
  const auto& grid = Logic().Grid;
  if (!Stage().Ground.Exists(grid.X() + 1, grid.Y())) return;
  Logic().Enemies.Summon(Enemy::BOSS_SHADOW_ARCHER_DARK, grid.X() + 1, grid.Y());
  effect::Effects::Get().Smoke.BreakSmoke.Play(grid.ViewX(), grid.ViewY());  // it comes out of himself
  SE::Get().Play(EnumSE::SE108_DROP_LINK_SMOKE);
}

Script DarkForestArms::DoRain(Shots shots, float rest) {
  ShowArrows(7, 7);
  co_await GoToPlace(kShootingPlace);
  co_await Finish(modeToBow_);
  Announce(TextID::ABILITY_NAME_ARROW_RAIN, EnumSE::NONE);
  int left = 7;
  for (const int columns : shots) {
    ShowArrows(--left, 7);
    co_await Shoot(columns);
  }
  ui::UIRoot::Get().KeeperForestBar.Hide(rest);
  co_await Wait(rest);
  Tire(1);
}

/// He has nine blades, and each of these attacks takes three of them: his weariness tells how many have gone.
Script DarkForestArms::DoSlashes(Slashes slashes) {
  int left = kBlades - 3 * Weariness();
  ShowBlades(left, kBlades);
  co_await Finish(modeToBlade_);
  Announce(TextID::NONE, EnumSE::SE035_ENEMY_ATK_A);
  for (const EnemysAbility slash : slashes) {
    ShowBlades(--left, kBlades);
    co_await Act(slash);
  }
}

Script DarkForestArms::DoDashSlash() {
  co_await DoSlashes({BOSS_DARKFOREST_ARCHER_BLADE_SLASH_5, BOSS_DARKFOREST_ARCHER_BLADE_SLASH_6,
                      BOSS_DARKFOREST_ARCHER_BLADE_SLASH_4});
  co_await Wait(0.21f);
  Tire(1);
}

Script DarkForestArms::DoTriSlash() {
  co_await DoSlashes({BOSS_DARKFOREST_ARCHER_BLADE_SLASH_1, BOSS_DARKFOREST_ARCHER_BLADE_SLASH_2,
                      BOSS_DARKFOREST_ARCHER_BLADE_SLASH_3});
  co_await Wait(0.32f);
  co_await Act(EnemysAbility::MoveBack);
  Tire(1);
}

/// He pins the player's shadow to the ground, so that the player cannot move. This alone does not make him weary.
Script DarkForestArms::DoShadowStitch() {
  co_await GoToPlace(kStitchingPlace);
  co_await Finish(modeToBlade_);
  Announce(TextID::ABILITY_NAME_SHADOW_STITCH, EnumSE::NONE);
  SE::Get().Play(EnumSE::SE118_ARROW_FULL_BURST_CHARGE);
  effect::Effects::Get().CircleLight.Play(1.6f, View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY(), kStitchLight);
  co_await Act(BOSS_DARKFOREST_ARCHER_SHADOW_STITCH);
  co_await Wait(1);
}

Script DarkForestArms::DoTired() {
  constexpr float kRest = 3.24f;
  View().EnemyAnimation.Tired();
  View().ChargeBar.PlayDelay(kRest);
  co_await Wait(kRest);
}

/// For this attack, the gauge begins anew with ten blades instead of his nine.
Script DarkForestArms::DoSlashStream() {
  int left = 10;
  ShowBlades(left, 10);
  co_await GoToDistance(2);
  co_await Finish(modeToBlade_);
  Announce(TextID::ABILITY_NAME_FULL_BURST, EnumSE::SE035_ENEMY_ATK_A);
  for (const EnemysAbility slash : kQuickSlashes) {
    ShowBlades(--left, 10);
    co_await Act(slash);
  }
  ShowBlades(0, 10);  // the last blow takes all that are left
  effect::Effects::Get().FlashLight.Play(View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY(), true);
  co_await Act(BOSS_DARKFOREST_ARCHER_BLADE_SLASH_7);
  ui::UIRoot::Get().KeeperForestBar.Hide(0.48f);
  co_await Wait(0.48f);
  co_await Act(EnemysAbility::MoveBack);
  Tire(3);
}

}  // namespace game::enemy
