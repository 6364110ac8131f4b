#include "keeper_tower_arms.h"

#include "blow.h"
#include "engine/log.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/ability.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/combat.h"
#include "game/names/gift.h"
#include "game/paper/kit.h"
#include "game/sound/se.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/stage_logic.h"

namespace game::enemy {

using enum EnemysAbility;
using sound::BGM;
using sound::SE;

namespace {

constexpr Step kRest{.Wait = 0.41f};

constexpr Step kTriKick[] = {Blow(BOSS_VARAZAREER_KICK_A, TextID::ABILITY_NAME_ROLL_KICK),
                             {.Action = BOSS_VARAZAREER_KICK_B},
                             {.Action = BOSS_VARAZAREER_KICK_C},
                             kRest};
constexpr Step kDoubleSwing[] = {Blow(BOSS_VARAZAREER_DOUBLE_SWING_A, TextID::ABILITY_NAME_POWER_SWING),
                                 {.Action = BOSS_VARAZAREER_DOUBLE_SWING_B},
                                 kRest};
constexpr Step kSwing[] = {Blow(BOSS_VARAZAREER_DOUBLE_SWING_B), kRest};
constexpr Step kLongJumpSlash[] = {Blow(BOSS_VARAZAREER_LONG_JUMP_SLASH, TextID::ABILITY_NAME_STEAL), kNothing};
constexpr Step kTripleJumpSlash[] = {Blow(BOSS_VARAZAREER_FIRST_JUMP_SLASH, TextID::ABILITY_NAME_STEAL),
                                     {.Action = BOSS_VARAZAREER_SHORT_JUMP_SLASH},
                                     {.Action = BOSS_VARAZAREER_MIDDLE_JUMP_SLASH},
                                     kShortRest};
constexpr Step kFiveJumpSlash[] = {Blow(BOSS_VARAZAREER_FIRST_JUMP_SLASH, TextID::ABILITY_NAME_STEAL),
                                   {.Action = BOSS_VARAZAREER_SHORT_JUMP_SLASH},
                                   {.Action = BOSS_VARAZAREER_SHORT_JUMP_SLASH},
                                   {.Action = BOSS_VARAZAREER_SHORT_JUMP_SLASH},
                                   {.Action = BOSS_VARAZAREER_MIDDLE_JUMP_SLASH},
                                   kShortRest};

constexpr Step kBigTriKick[] = {Blow(BOSS_VARAZAREER_BIG_KICK_A, TextID::ABILITY_NAME_ROLL_KICK),
                                {.Action = BOSS_VARAZAREER_BIG_KICK_B},
                                {.Action = BOSS_VARAZAREER_BIG_KICK_C},
                                kRest};
constexpr Step kBigDoubleSwing[] = {
    Blow(BOSS_VARAZAREER_BIG_DOUBLE_SWING_A), {.Action = BOSS_VARAZAREER_BIG_DOUBLE_SWING_B}, kRest};
constexpr Step kBigTriJumpSlash[] = {Blow(BOSS_VARAZAREER_BIG_FIRST_JUMP_SLASH, TextID::ABILITY_NAME_STEAL),
                                     {.Action = BOSS_VARAZAREER_BIG_SHORT_JUMP_SLASH},
                                     {.Action = BOSS_VARAZAREER_BIG_MIDDLE_JUMP_SLASH},
                                     kShortRest};
constexpr Step kBigFiveJumpSlash[] = {Blow(BOSS_VARAZAREER_BIG_FIRST_JUMP_SLASH, TextID::ABILITY_NAME_STEAL),
                                      {.Action = BOSS_VARAZAREER_BIG_SHORT_JUMP_SLASH},
                                      {.Action = BOSS_VARAZAREER_BIG_SHORT_JUMP_SLASH},
                                      {.Action = BOSS_VARAZAREER_BIG_SHORT_JUMP_SLASH},
                                      {.Action = BOSS_VARAZAREER_BIG_MIDDLE_JUMP_SLASH},
                                      kShortRest};

constexpr auto kMeal = paper::Slot::off;  // the hand with the knife, in which he holds the meal instead
constexpr int kFullStore = 9999;          // enough to fill any store of poison or sleep

}  // namespace

TowerArms::TowerArms(EnemyLogic& logic)
    : Keeper(logic),
      TriKick(*this, kTriKick),
      DoubleSwing(*this, kDoubleSwing),
      LongJumpSlash(*this, kLongJumpSlash),
      TripleJumpSlash(*this, kTripleJumpSlash),
      FiveJumpSlash(*this, kFiveJumpSlash),
      BigTriKick(*this, kBigTriKick),
      BigDoubleSwing(*this, kBigDoubleSwing),
      BigTriJumpSlash(*this, kBigTriJumpSlash),
      BigFiveJumpSlash(*this, kBigFiveJumpSlash) {}

void TowerArms::OnShaken() {
  isEating_ = false;
  BreakOff(TriKick, DoubleSwing, Swing, LongJumpSlash, TripleJumpSlash, FiveJumpSlash, BigTriKick, BigDoubleSwing,
           BigTriJumpSlash, BigFiveJumpSlash, Eat);
}

/// The player staggers, and the keeper runs up to him.
Script TowerArms::DoSwing() {
  for (int step = 0; step < 6; ++step) {
    Walk(true);
    co_await NextTurn();
  }
  co_await Do(kSwing, {});
}

void TowerArms::Retreat() {
  if (Logic().Grid.X() < MaxX() - 1) Walk(false);  // one column stays free for the slimes that come out of him
}

Script TowerArms::DoRunOff() {
  co_await NextTurn();
  for (int step = 0; step < 7; ++step) {
    Retreat();
    co_await NextTurn();
  }
}

Script TowerArms::Devour() {
  for (int step = 0; step < 6; ++step) {
    Retreat();
    co_await NextTurn();
  }
  isEating_ = true;
  Chew();  // he thinks on only when that is over
  co_await NextTurn();
  co_await Wait(0.04f);
  Digest();
  isEating_ = false;
  co_await NextTurn();
  View().ChargeBar.PlayDelay(2.24f);
  co_await Wait(2.24f);
}

/// A bar tells how long the player has to make him spit it out.
void TowerArms::Chew() {
  const auto& record = Logic().Enemies.Data.ItemOf(Logic().StolenItem.ItemName());
  View().EnemyAnimation.Replace(kMeal, paper::IconName("item", record.ICON_2D));
  Act(BOSS_VARAZAREER_EAT);
  const auto& table = Logic().Parameter;
  View().ChargeBar.Play(ChargeTime(*Logic().Action.Ability(), table), table.EffectShift());
  for (int i = 0; i < 15; ++i) After<&TowerArms::PlayChewing>(0.2f * static_cast<float>(i));
}

void TowerArms::PlayChewing() {
  if (isEating_) SE::Get().Play(EnumSE::SE096_EAT_CHEW);
}

void TowerArms::Digest() {
  engine::LogInformation("ToEatStealItem!!");
  auto& item = Logic().StolenItem;
  const auto& table = Logic().Parameter;
  if (item.Has(Gift::POISON_MUSHROOM)) {
    auto& poison = Logic().Debuff.Poison;
    // It lasts like a usual poison that takes 200 HP, but takes 18 times as much, as each later one does.
    poison.DamageFactor(18);
    poison.Gather(kFullStore, 200, table.DEBUFF_POISON_RESIST_PERCENT, table.DEBUFF_POISON_SPEED_PERCENT);
    chance_.Enable();
  } else if (item.Has(Gift::SLEEP_MUSHROOM)) {
    Logic().Debuff.Sleep.Gather(kFullStore, 1);  // in this sleep, blows hurt him only 1 % more
    chance_.Enable();
  } else {
    Logic().HP.Heal(Logic().HP.Max(), HPCause::HEAL_FOOD);
    ChangeForm();
  }
  item.Remove();
  View().EnemyAnimation.Restore(kMeal);
  SE::Get().Play(EnumSE::SE097_EAT_END);
}

void TowerArms::ChangeForm() {
  effect::Effects::Get().Smoke.BreakSmoke.Play(View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY());
  mode_ = static_cast<Mode>(static_cast<int>(mode_) + 1);
  ShowGauge();
  if (mode_ == Mode::FORM_DARK) return BecomeDark();
  if (mode_ == Mode::FORM_C) View().EnemyAnimation.Form("C");
  Power(mode_ == Mode::FORM_C ? 300 : 200);
}

void TowerArms::BecomeDark() {
  Power(1800);  // by themselves, the blows of this form do little damage
  View().EnemyAnimation.ClipPrefix("PB_");
  View().EnemyAnimation.Wait();
  Logic().Parameter.ON_EFFECT_SHIFT_Y = 18;
  BGM::Get().Stop(0.32f);
  After<&TowerArms::PlayTransform>(1);
}

void TowerArms::PlayTransform() {
  BGM::Get().Play(EnumBGM::BGM_13_BOSS_ASH_B);
  Play("TRANSFORM", 1);
}

void TowerArms::Chance::OnFrame(float seconds) {
  time_ += seconds;
  if (time_ < 0.32f) return;
  time_ = 0;
  const auto& poison = keeper_.Logic().Debuff.Poison;
  const bool isOpen = poison.IsActive() && keeper_.IsAlive();
  if (isOpen == isOpen_) return;
  isOpen_ = isOpen;
  if (isOpen) return keeper_.OpenChance(poison.Length(), 0);
  keeper_.CloseChance();
  BGM::Get().StopJingle();  // a quick poison ends before the tune does
}

void TowerArms::Spit(bool stays) {
  auto& item = Logic().StolenItem;
  if (!item.Exists()) return;
  isEating_ = false;
  Eat.Reset();  // or he would swallow the next meal at once
  const auto& grid = Logic().Grid;
  Stage().LeaveDropItem({.X = grid.X() - 1,
                         .Y = grid.Y(),
                         .FlyTime = 0.86f,
                         .StartShiftViewX = kColumnWidth,
                         .PermitCatch = {.Player = true, .Skillet = true},
                         .IsHis = true,
                         .Stays = stays,
                         .ItemData = item},
                        grid.FieldIndex());
  item.Remove();
  View().EnemyAnimation.Restore(kMeal);
}

}  // namespace game::enemy
