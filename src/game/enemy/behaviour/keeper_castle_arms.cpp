#include "keeper_castle_arms.h"

#include <algorithm>
#include <iterator>

#include "blow.h"
#include "engine/log.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/guard.h"
#include "game/enemy/logic/small_states.h"
#include "game/names/enemy.h"
#include "game/paper/kit.h"
#include "game/sound/se.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/keeper_bars.h"
#include "game/world/camera_work.h"

namespace game::enemy {

using enum EnemysAbility;
using sound::SE;

namespace {

constexpr Step kRest{.Wait = 0.41f};

constexpr Step kGuardThrust[] = {Blow(BOSS_RUINCASTLE_GREATSHIELD_GUARD_THRUST), kRest};
constexpr Step kGuardDoubleThrust[] = {Blow(BOSS_RUINCASTLE_GREATSHIELD_GUARD_DOUBLE_THRUST), kRest};
constexpr Step kThrustComboA[] = {
    Blow(BOSS_RUINCASTLE_GREATSHIELD_FALL_SLASH),
    {.Action = BOSS_RUINCASTLE_GREATSHIELD_HORIZON_SLASH},
    {.Name = TextID::ABILITY_NAME_DOUBLE_THRUST, .Action = BOSS_RUINCASTLE_GREATSHIELD_DASH_THRUST},
    kShortRest};
constexpr Step kThrustComboB[] = {
    Blow(BOSS_RUINCASTLE_GREATSHIELD_FALL_SLASH),
    {.Action = BOSS_RUINCASTLE_GREATSHIELD_DASH_SLASH},
    {.Name = TextID::ABILITY_NAME_DOUBLE_THRUST, .Action = BOSS_RUINCASTLE_GREATSHIELD_DASH_THRUST},
    kShortRest};
constexpr Step kThrustComboC[] = {
    Blow(BOSS_RUINCASTLE_GREATSHIELD_DASH_SLASH),
    {.Action = BOSS_RUINCASTLE_GREATSHIELD_FALL_SLASH},
    {.Name = TextID::ABILITY_NAME_DOUBLE_THRUST, .Action = BOSS_RUINCASTLE_GREATSHIELD_DOUBLE_THRUST},
    kShortRest};
constexpr Step kThrustRush[] = {Blow(BOSS_RUINCASTLE_GREATSHIELD_THRUST_RUSH, TextID::ABILITY_NAME_QUAD_THRUST),
                                kShortRest};

constexpr Pace kPace{.Power = 100};                                // his last bash may have raised it
constexpr int kBashPower[] = {100, 125, 150, 200, 250};            // in percent, from bash to bash
constexpr float kGuardShares[] = {0.8f, 0.6f, 0.4f, 0.2f, 0.03f};  // of his first guard, from loss to loss
constexpr engine::Colour kBashLight{255, 235, 4, 255};

}  // namespace

RuinCastleArms::RuinCastleArms(EnemyLogic& logic)
    : Keeper(logic),
      GuardThrust(*this, kGuardThrust, kPace),
      GuardDoubleThrust(*this, kGuardDoubleThrust, kPace),
      ThrustComboA(*this, kThrustComboA, kPace),
      ThrustComboB(*this, kThrustComboB, kPace),
      ThrustComboC(*this, kThrustComboC, kPace),
      ThrustRush(*this, kThrustRush, kPace) {
  logic.Guard.HealDelay(20);  // later than that of others, so that it can be worn down
  firstGuard_ = mostGuard_ = logic.Guard.Max();
}

void RuinCastleArms::OnShaken() {
  BreakOff(RaiseGuard, LookForHer, GuardThrust, GuardDoubleThrust, ShieldBash, GoToEdge, GoToThrustPoint, LanceEquip,
           ThrustComboA, ThrustComboB, ThrustComboC, ThrustRush);
}

void RuinCastleArms::HideGauge() { ui::UIRoot::Get().KeeperGuardBar.Hide(); }

float RuinCastleArms::GuardShare() const {
  return static_cast<float>(Logic().Guard.Amount()) / static_cast<float>(firstGuard_);
}

void RuinCastleArms::FollowGauge() const {
  engine::LogInformation("UpdateGuardBar");
  if (!IsAlive() || !Logic().Guard.IsGuarding()) return;
  ui::UIRoot::Get().KeeperGuardBar.FollowGuard(GuardShare(), GuardShare(), 0.16f);
}

void RuinCastleArms::BreakShield() {
  hasShield_ = false;
  HideGauge();
  const float x = View().DrawnPlace.ViewX();
  const float y = View().DrawnPlace.ViewY();
  stage::view::ViewRoot::Get().FlyingDropItem.Fly(
      paper::Kit::Get().Picture("gate-shield"),
      {.Seconds = 0.81f, .Start = {x, y}, .End = {x + 37, y - 24}, .Clockwise = true});
  Play("SHIELD_BREAK_FALTER", 1.44f);
  Logic().Stun.Start(8);
  View().EnemyAnimation.ClipPrefix("PB_");
  SE::Get().Play(EnumSE::SE126_STUN_STAR);
}

Script RuinCastleArms::DoRaiseGuard() {
  auto& guard = Logic().Guard;
  for (int step = 0; step < 2; ++step) {
    if (Logic().Grid.X() <= MaxX() - 2) Act(EnemysAbility::MoveBack);
    co_await NextTurn();
  }
  Announce(TextID::ABILITY_NAME_HOLD_GUARD, EnumSE::NONE);
  After<&RuinCastleArms::Stamp>(0.88f);
  co_await Play("SHIELD_SLAM", 1);
  co_await Wait(0.88f);
  guard.Max(mostGuard_);
  Act(Guard_Passive);
  ui::UIRoot::Get().KeeperGuardBar.FollowGuard(0, GuardShare(), 0.32f);
  co_await NextTurn();
  co_await Wait(2);
}

void RuinCastleArms::Stamp() {
  world::CameraWork::Get().ShakeY(2, 0.08f, 8);
  SE::Get().Play(EnumSE::SE136_METEO_EXPLOSION);
}

Script RuinCastleArms::DoLookForHer() {
  const bool sheLives = Lives(Logic(), Enemy::BOSS_WHITE_SLIME_PRINCESS);
  co_await NextTurn();
  if (!sheLives) {
    co_await Play("SELF_KILL_LOOK", 1);
    co_await Wait(3.6f);
    SE::Get().Play(EnumSE::SE079_PLAYER_ONDAMAGE_THRUST_CRITICAL, 1.88f);
    co_await Play("SELF_KILL_THRUST", 3);
    co_await Wait(1.92f);
    KillItself();
  }
  hasLookedForHer_ = true;
  co_await Wait(1);
}

Script RuinCastleArms::DoShieldBash() {
  co_await GoToRightEdge();
  ShrinkGuard();
  Power(kBashPower[bashes_]);
  auto& guard = Logic().Guard;
  // For the bash the gauge leaps up to the share of what his guard can still be, and then runs empty.
  const float share = static_cast<float>(guard.Amount()) / static_cast<float>(guard.Max());
  guard.Lower();
  Announce(TextID::ABILITY_NAME_SHIELD_BASH, EnumSE::SE118_ARROW_FULL_BURST_CHARGE);
  effect::Effects::Get().CircleLight.Play(1.6f, View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY(), kBashLight);
  ui::UIRoot::Get().KeeperGuardBar.FollowGuard(share, 0, 5);
  co_await Act(BOSS_RUINCASTLE_GREATSHIELD_SHIELD_BASH_START);
  for (int i = 0; i < 3; ++i) co_await Act(BOSS_RUINCASTLE_GREATSHIELD_SHIELD_BASH_CHAIN);
  co_await Act(BOSS_RUINCASTLE_GREATSHIELD_SHIELD_BASH_FINISH);
  bashes_ = std::min(bashes_ + 1, static_cast<int>(std::size(kBashPower)) - 1);
  co_await Wait(0.41f);
}

void RuinCastleArms::ShrinkGuard() {
  const float share = kGuardShares[std::min(shrinks_, static_cast<int>(std::size(kGuardShares)) - 1)];
  const int border = engine::Nearest(static_cast<float>(firstGuard_) * share);
  if (Logic().Guard.Amount() > border) return;
  mostGuard_ = border;
  ++shrinks_;
}

Script RuinCastleArms::DoLanceEquip() {
  SE::Get().Play(EnumSE::SE063_WIND_SLASH_A, 0.41f);
  co_await Play("LANCE_EQUIP", 1.44f);
  co_await Wait(1.44f);
}

}  // namespace game::enemy
