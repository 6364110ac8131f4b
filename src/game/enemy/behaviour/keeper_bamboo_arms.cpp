#include "keeper_bamboo_arms.h"

#include "blow.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/parry.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/action.h"
#include "game/player/logic/player_parts.h"
#include "game/sound/se.h"
#include "game/ui/status/keeper_bars.h"

namespace game::enemy {

using enum EnemysAbility;
using sound::SE;

namespace {

constexpr Step kDrawSlash[] = {Blow(BOSS_VALLEY_MIMIKIRIMARU_BATTO_SLASH_A, TextID::ABILITY_NAME_BATTO),
                               {.Action = BOSS_VALLEY_MIMIKIRIMARU_BATTO_SLASH_B},
                               {.Action = BOSS_VALLEY_MIMIKIRIMARU_BATTO_SLASH_C},
                               {.Action = BOSS_VALLEY_MIMIKIRIMARU_BATTO_SLASH_D}};

/// The five slashes of a row. He ends it when the player is farther away than the `Reach` of the next one.
constexpr struct {
  EnemysAbility Slash;
  int Reach;
} kFiveSlash[] = {{BOSS_VALLEY_MIMIKIRIMARU_FALL_SLASH, 99},
                  {BOSS_VALLEY_MIMIKIRIMARU_HORIZON_SLASH, 1},
                  {BOSS_VALLEY_MIMIKIRIMARU_THRUST_A, 99},
                  {BOSS_VALLEY_MIMIKIRIMARU_THRUST_B, 2},
                  {BOSS_VALLEY_MIMIKIRIMARU_ROLL_SLASH, 99}};

constexpr int kBladesLeft[] = {7, 6, 5, 5, 5, 4, 3, 2, 1, 0};  // ten cuts, of which the gauge has room for eight
constexpr int kMostParryChecks = 7;

}  // namespace

void BambooArms::ResetRoutines() {
  for (Routine* const routine :
       {&FirstFlashCut, &FlashCut, &ComboSlash, &QuickSlash, &DrawSlash, &Parry, &Sheathe, &KatanaBoost}) {
    routine->Reset();
  }
}

void BambooArms::OnShaken() {
  ResetRoutines();
  Begin(nullptr);
}

void BambooArms::PlaySheathing(float freezeTime, float soundDelay) {
  SE::Get().Play(EnumSE::SE089_PLAYER_PASSIVE_PARRY_END, soundDelay);
  Play("NOTOU", freezeTime);
}

/// While he strikes more than three times as fast, his blade is dark, but not one that has replaced a broken one.
void BambooArms::DarkenBlade(bool dark) {
  if (dark) {
    View().EnemyAnimation.Replace(paper::Slot::weapon, "maru-dark");
  } else {
    View().EnemyAnimation.Restore(paper::Slot::weapon);
  }
}

/// He charges, vanishes, and cuts ten times before he can be seen again.
Script BambooArms::DoFlashCut(bool isFirst) {
  auto& gauge = ui::UIRoot::Get().KeeperForestBar;
  const auto& grid = Logic().Grid;
  const float chargeTime = isFirst ? 1.44f : 5;
  KeepPace({});
  co_await NextTurn();
  if (!isFirst) gauge.SilverBlade(8, 8);  // his gauges come only when the player has lived through the first
  Announce(TextID::ABILITY_NAME_ISSEN, EnumSE::SE088_PLAYER_PASSIVE_PARRY_START);
  View().ChargeBar.Play(chargeTime, Logic().Parameter.EffectShift());
  View().TargetMark.Foretell(BOSS_VALLEY_MIMIKIRIMARU_ISSEN_SLASH_A, chargeTime + 1);  // hidden by the first cut
  co_await Play("DASH_SLASH_CHARGE", 1);
  co_await Wait(chargeTime);
  SE::Get().Play(EnumSE::SE055_SHOOSE_STEP);
  isDrawn_ = true;
  View().EnemyAnimation.ClipPrefix("BATTO_");
  effect::Effects::Get().Smoke.LandingSmoke.GoBothWays(0, grid.ViewX(), grid.ViewY());
  co_await Play("SPRITE_HIDE", 1);
  co_await Wait(0.05f);
  effect::Effects::Get().FlashCutLight.PlayOver(1.24f, grid.ViewX(), grid.ViewY());
  co_await NextTurn();
  co_await Wait(0.05f);
  bool isSecond = false;
  for (const int left : kBladesLeft) {
    if (!isFirst) gauge.SilverBlade(left, 8);
    co_await Act(isSecond ? BOSS_VALLEY_MIMIKIRIMARU_ISSEN_SLASH_B : BOSS_VALLEY_MIMIKIRIMARU_ISSEN_SLASH_A);
    isSecond = !isSecond;
  }
  co_await Wait(0.01f);  // and at once he can be seen again
  co_await Play("ROLL_SLASH_ATTACK", 1);
  co_await Wait(1.28f);
  if (isFirst) EndFirstStrike();
  co_await NextTurn();
}

Script BambooArms::DoFiveSlash(int speed) {
  auto& gauge = ui::UIRoot::Get().KeeperForestBar;
  const auto show = [&](int left) { speed > 100 ? gauge.DarkBlade(left, 5) : gauge.SilverBlade(left, 5); };
  int left = 5;
  show(left);
  KeepPace({.Speed = speed});
  co_await NextTurn();
  Announce(TextID::NONE, EnumSE::SE035_ENEMY_ATK_A);
  for (const auto& [slash, reach] : kFiveSlash) {
    if (Distance() > reach) {
      co_await NextTurn();
      break;
    }
    show(--left);
    co_await Act(slash);
  }
  co_await Wait(0.16f);
}

Script BambooArms::DoDrawSlash() {
  co_await NextTurn();
  co_await Do(kDrawSlash, {.Speed = 200});
  PlaySheathing(1, 0.4f);
  co_await NextTurn();
  co_await Wait(1.16f);
}

Script BambooArms::DoSheathe() {
  co_await NextTurn();
  isDrawn_ = false;
  View().EnemyAnimation.ClipPrefix("");
  Announce(TextID::ABILITY_NAME_NOTO, EnumSE::NONE);
  PlaySheathing(1, 0.4f);
  co_await NextTurn();
  co_await Wait(0.32f);
  ui::UIRoot::Get().KeeperForestBar.Katana(3, 3);  // his actions until he steps back
  DarkenBlade(false);
  co_await NextTurn();
  co_await Wait(1.24f);
}

/// A rabbit comes in its cloud over him, and the screen says that he eats. From then on his blade is dark and quick.
Script BambooArms::DoKatanaBoost() {
  const auto& drawn = View().DrawnPlace;
  co_await NextTurn();
  Announce(TextID::ABILITY_NAME_EAT, EnumSE::SE063_WIND_SLASH_A);
  Play("CATANA_BOOST", 0);
  effect::Effects::Get().Smoke.RabbitSmoke.Play(drawn.ViewX(), drawn.ViewY() + 30);
  co_await Wait(1.16f);
  SE::Get().Play(EnumSE::SE038_ENEMY_DEAD_SMOKE_ZAKO);
  effect::Effects::Get().Smoke.BreakSmoke.Play(drawn.ViewX(), drawn.ViewY());
  DarkenBlade(true);
  co_await NextTurn();
  co_await Wait(0.16f);
}

Script BambooArms::DoParry() {
  for (int checks = 1;; ++checks) {
    if (!Logic().Parry.IsActive()) RaiseParry();
    co_await NextTurn();
    co_await Wait(0.4f);
    if (IsParryOver(checks)) break;
    co_await NextTurn();
  }
  SE::Get().Play(EnumSE::SE089_PLAYER_PASSIVE_PARRY_END);
  co_await Act(Parry_Release);
}

void BambooArms::RaiseParry() {
  auto& drawn = View().DrawnPlace;
  effect::Effects::Get().ParryLight.Play(drawn.ViewX(), drawn.ViewY() - 4);
  Announce(TextID::ABILITY_NAME_PASSIVE_PARRY, EnumSE::SE088_PLAYER_PASSIVE_PARRY_START);
  drawn.X(Logic().Grid.ViewX(), false);  // back from where blows have pushed him
  Act(Parry_Hold_OnRecoil);
}

/// He parries while the player attacks, but not for ever. As long as the player holds a charged blow back, he parries
/// without end; but with the gauntlet the player waits for a blade that he can catch: then the keeper does strike.
bool BambooArms::IsParryOver(int checks) const {
  const auto& player = Player();
  if (PlayerIsStaggering()) return true;
  if (player.Action.IsCharging() && player.Action.IsHoldCharge()) {
    return player.Inventory.InHand().ItemData.ItemName() == ItemName::NINJA_GANTLET;
  }
  return (Logic().Parry.IsActive() && !PlayerIsAttacking()) || checks >= kMostParryChecks;
}

}  // namespace game::enemy
