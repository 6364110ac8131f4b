#include "keeper_bottom_arms.h"

#include <algorithm>
#include <iterator>

#include "game/effect/effects.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemy.h"
#include "game/names/text_id.h"
#include "game/names/trap.h"
#include "game/sound/se.h"
#include "game/ui/status/keeper_bars.h"
#include "game/world/camera_work.h"

namespace game::enemy {

using enum EnemysAbility;
using sound::SE;
using ui::ShellEquip;

namespace {

constexpr Enemy kKnights[] = {Enemy::GREAT_SWORD_LV3_TYPE_SHELL_KNIGHT, Enemy::HALBERT_LV3_TYPE_SHELL_KNIGHT,
                              Enemy::CLAYMORE_LV3_TYPE_SHELL_KNIGHT};
constexpr Enemy kWall = Enemy::BARRICADE_SHELL_STONE_WALL;  // with a lance in it, in place of the fourth knight
constexpr Enemy kSlime = Enemy::SLIME_TOWER_EATEREATER;

constexpr int kShiftX = 8;
constexpr int kShiftY = 24;
constexpr float kQuickStampCharge = engine::Seconds(173);  // until the first of the three palms lands
constexpr float kQuickStampRest = 3.5f;
constexpr float kMagmaTime = 12;
constexpr float kRockRecast = 45;

void Blink(ShellEquip equip) { ui::UIRoot::Get().KeeperEquip.Blink(equip); }

void ShakeFloor() { world::CameraWork::Get().ShakeX(4, 0.12f, 12); }

}  // namespace

void BottomArms::OnShaken() {
  BreakOff(HandStamp, QuickStamp, StraightPunch, SpitSlime, BigSwordSlash, ArrowStream, SummonFourKnight,
           KillKnightStamp);
  if (!rockIsDue_) RockMeteor.Reset();
  if (!meteorIsDue_) TunaMeteor.Reset();
}

void BottomArms::ShiftEffects(int x, int y) {
  Logic().Parameter.ON_EFFECT_SHIFT_X = x;
  Logic().Parameter.ON_EFFECT_SHIFT_Y = y;
}

void BottomArms::Ready() {
  ShiftEffects(kShiftX, kShiftY);
  Power(100);
}

void BottomArms::RaisePalm(float chargeTime, TextID name, EnemysAbility charge) {
  Announce(name, EnumSE::SE035_ENEMY_ATK_A);
  View().ChargeBar.Play(chargeTime, {kShiftX, kShiftY});
  Act(charge);
}

/// The palm falls near or far, where the player is after the charge.
Script BottomArms::DoHandStamp() {
  Ready();
  co_await NextTurn();
  RaisePalm(1.75f, TextID::ABILITY_NAME_HAND_STAMP, BOSS_SHELLFLAME_HAND_STAMP_CHARGE);
  co_await NextTurn();
  co_await Act(Distance() < 2 ? BOSS_SHELLFLAME_HAND_STAMP_R1 : BOSS_SHELLFLAME_HAND_STAMP_R2);
  co_await Wait(0.41f);
  world::CameraWork::Get().FollowStep();  // a hit with his palm has shaken it aside
}

Script BottomArms::DoQuickStamp() {
  Ready();
  co_await NextTurn();
  RaisePalm(kQuickStampCharge, TextID::ABILITY_NAME_HAND_STAMP_RUSH, BOSS_SHELLFLAME_QUICK_STAMP_CHARGE);
  co_await NextTurn();
  for (int i = 0; i < 3; ++i) {
    co_await Act(Distance() > 1 ? BOSS_SHELLFLAME_QUICK_STAMP_R2 : BOSS_SHELLFLAME_QUICK_STAMP_R1);
  }
  View().ChargeBar.PlayDelay(kQuickStampRest);
  world::CameraWork::Get().FollowStep();
  co_await Wait(kQuickStampRest);
}

Script BottomArms::DoStraightPunch() {
  Ready();
  Announce(TextID::ABILITY_NAME_STRAIGHT_PUNCH, EnumSE::SE035_ENEMY_ATK_A);
  co_await Act(BOSS_SHELLFLAME_STRAIGHT_PUNCH);
  co_await Wait(0.41f);
}

/// He spits out eight slimes, unless some of the last ones still live.
Script BottomArms::DoSpitSlime() {
  if (Lives(Logic(), kSlime)) {
    co_await NextTurn();
    co_return;
  }
  Play("GERO_SHAKE_A", 0);
  co_await Wait(2.24f);
  for (int i = 0; i < 8; ++i) {
    Logic().Enemies.Summon(kSlime, Logic().Grid.X(), Logic().Grid.Y(), 1, 36);  // each waits 36 frames
    Play("GERO_SHAKE_B", 0);
    co_await Wait(0.24f);
  }
}

Script BottomArms::DoBigSwordSlash() {
  Ready();
  co_await Play("BIG_SWORD_EQUIP", 0);
  co_await Wait(0.92f);
  SE::Get().Play(EnumSE::SE004_RESPAWN_LEAF);
  effect::Effects::Get().Smoke.BreakSmoke.Play(View().DrawnPlace.ViewX() - 8, View().DrawnPlace.ViewY() + 22);
  co_await NextTurn();
  co_await Wait(1.6f);
  Announce(TextID::ABILITY_NAME_POWER_SLASH, EnumSE::SE035_ENEMY_ATK_A);
  Blink(ShellEquip::Sword);
  co_await Act(BOSS_SHELLFLAME_BIG_SWORD_SLASH);
  View().ChargeBar.PlayDelay(2.88f);
  co_await Wait(2.88f);
}

Script BottomArms::DoTunaMeteor() {
  Power(100);
  Announce(TextID::ABILITY_NAME_MAGRO_METEO, EnumSE::SE035_ENEMY_ATK_A);
  co_await Play("MAGRO_METEO_CAST", 0);
  co_await Wait(2.6f);
  for (int i = 0; i < 4; ++i) co_await Act(BOSS_SHELLFLAME_MAGRO_METEO_NORMAL);
  for (int i = 0; i < 3; ++i) {
    Act(BOSS_SHELLFLAME_MAGRO_METEO_QUICK);
    meteorIsDue_ = i == 2;
    co_await NextTurn();
  }
  Blink(ShellEquip::Magro);
  co_await Act(Distance() < 3 ? BOSS_SHELLFLAME_MAGRO_METEO_BIG_R2 : BOSS_SHELLFLAME_MAGRO_METEO_BIG_R3);
  co_await Wait(0.41f);
  meteorIsDue_ = false;
}

Script BottomArms::DoRockMeteor() {
  Ready();
  Announce(TextID::ABILITY_NAME_MAGMA_BALL, EnumSE::SE035_ENEMY_ATK_A);
  co_await Play("HAND_STAMP_CHARGE_CHARGE", 0);
  co_await Wait(2.88f);
  co_await Play("HAND_STAMP_R1_ATTACK", 0);
  co_await Wait(0.11f);
  SE::Get().Play(EnumSE::SE077_PLAYER_ONDAMAGE_BLOW_CRITICAL);
  ShakeFloor();
  for (const int place : {-1, -4}) CreateMagma(Logic(), place, Trap::MAGMA_FINITE, kMagmaTime);
  magma_.Start(kMagmaTime);
  co_await NextTurn();
  rockIsDue_ = true;
  co_await Wait(0.92f);
  Blink(ShellEquip::Rock);
  ShakeFloor();
  rockRecast_.Start(kRockRecast);
  co_await Act(BOSS_SHELLFLAME_BIG_FALL_ROCK);
  View().ChargeBar.PlayDelay(1.92f);
  co_await Wait(3.24f);
  rockIsDue_ = false;
}

Script BottomArms::DoArrowStream() {
  Ready();
  Announce(TextID::ABILITY_NAME_ARROW_RAIN, EnumSE::SE035_ENEMY_ATK_A);
  co_await Play("ARROW_STREAM_READY", 0);
  co_await Wait(2.88f);
  for (int i = 0; i < 11; ++i) co_await Act(BOSS_SHELLFLAME_ARROW_RAIN_R4);
  Blink(ShellEquip::Blade);
  co_await Act(BOSS_SHELLFLAME_BLADE_METEO_R4);
  co_await Wait(1.24f);
}

bool BottomArms::HasGuards() const {
  return Lives(Logic(), kWall) || std::ranges::any_of(kKnights, [this](auto kind) { return Lives(Logic(), kind); });
}

Script BottomArms::DoSummonFourKnight() {
  Play("GERO_SHAKE_A", 0);
  co_await Wait(1);
  Play("GERO_SHAKE_B", 0);
  co_await Wait(0.24f);
  Blink(ShellEquip::Lance);
  Summon(kWall, -1);
  co_await Wait(1);
  int place = -2;
  for (const Enemy knight : kKnights) {
    Summon(knight, place);
    place = place == -2 ? -1 : -2;
    co_await Wait(1);
  }
  co_await Wait(7);
}

/// It appears at his left, where his hands fall, but never beyond the end of his field.
void BottomArms::Summon(Enemy kind, int relativeX) {
  const int x = std::clamp(Logic().Grid.X() + relativeX, MinX(), MaxX());
  Logic().Enemies.Summon(kind, x, Logic().Grid.Y(), 1, 210);  // it waits 3.5 seconds
  effect::Effects::Get().Smoke.BreakSmoke.Play(ToViewX(x), Logic().Grid.ViewY());
  SE::Get().Play(EnumSE::SE004_RESPAWN_LEAF);
}

bool BottomArms::HasKnightAt(int relativeX) const {
  return std::ranges::any_of(Logic().Enemies.All, [&](const auto& slot) {
    return slot.Logic.HP.Current() > 0 && slot.Logic.Grid.X() == Logic().Grid.X() + relativeX &&
           std::ranges::find(kKnights, slot.Logic.ID()) != std::end(kKnights);
  });
}

/// His palm also strikes his own knights, and where one stands it falls first. Each fourth time he only waits.
Script BottomArms::DoKillKnightStamp() {
  if (++stamps_ >= 4) {
    stamps_ = 0;
    co_await Wait(2.48f);
  } else {
    co_await Act(BOSS_SHELLFLAME_HAND_STAMP_CHARGE);
    const bool isFar = HasKnightAt(-2);
    if (isFar || HasKnightAt(-1)) {
      Power(250);
      co_await Act(isFar ? BOSS_SHELLFLAME_HAND_STAMP_R2 : BOSS_SHELLFLAME_HAND_STAMP_R1);
    } else if (DrawLot(2) == 0 || Distance() > 2) {
      Power(150);
      co_await Act(BOSS_SHELLFLAME_HAND_STAMP_R2);
    } else {
      Power(300);  // who comes so near is struck twice as hard
      co_await Act(BOSS_SHELLFLAME_HAND_STAMP_R1);
    }
  }
  world::CameraWork::Get().FollowStep();
  co_await Wait(0.32f);
}

}  // namespace game::enemy
