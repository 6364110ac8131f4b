#include "bow.h"

#include "game/core/static.h"
#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/logic/ability.h"
#include "game/enemy/view/view_root.h"
#include "game/player/model/player_model.h"
#include "game/sound/bgm.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "utility.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

using enum ENUM::EnemysAbility;
using ENUM::TextID;
using SoundSystem::EnumSE;

namespace {

/// An arrow is laid on the string.
constexpr Step Shot(ENUM::EnemysAbility action, TextID name = {}) {
  return {.Name = name, .Sound = EnumSE::SE060_GRIP_ASH_SWORD, .Action = action};
}

constexpr Step kRest{.Wait = 0.16f, .Stamina = 1};
constexpr Step kLongRest{.Wait = 2.5f, .Stamina = 1};

constexpr Step kShootR3[] = {Shot(HUNTER_BOW_SHOOT_R3), kRest};
constexpr Step kShootR4[] = {Shot(HUNTER_BOW_SHOOT_R4), kRest};
constexpr Step kDoubleShoot[] = {Shot(HUNTER_BOW_DOUBLE_SHOOT, TextID::ABILITY_NAME_DOUBLE_SHOT), kRest};
constexpr Step kTripleShoot[] = {Shot(HUNTER_BOW_TRIPLE_SHOOT, TextID::ABILITY_NAME_TRIPLE_SHOT), kRest};
constexpr Step kFallShootR3[] = {Shot(HUNTER_BOW_FALL_SHOOT_R3), kRest};
constexpr Step kCrossBowShoot[] = {{.Action = CROSS_BOW_SHOOT}, kRest};

constexpr Step kShootX4[] = {Shot(LONGBOW_SHOOT_X4, TextID::ABILITY_NAME_SHOT), kLongRest};
constexpr Step kArrowRain[] = {Shot(LONGBOW_SHOOT_X1_FIX, TextID::ABILITY_NAME_ARROW_RAIN),
                               {.Action = LONGBOW_SHOOT_X2_FIX},
                               {.Action = LONGBOW_SHOOT_X3_FIX},
                               {.Action = LONGBOW_SHOOT_X4_FIX},
                               kLongRest};

/// The player passes below the enemy, one to three columns ahead of it.
bool PlayerPasses(const Logic::LogicRoot& enemy, int rowsBelow) {
  const auto& player = enemy.Manager.Player.Grid;
  const int ahead = enemy.Grid.X() - player.X();
  return player.Y() == enemy.Grid.Y() + rowsBelow && ahead >= 1 && ahead <= 3;
}

}  // namespace

Script Archer::ToEmptyShoot(ENUM::EnemysAbility ability, float nameTime) {
  After<&Archer::DisplayEmptyName>(nameTime);
  co_await Act(ability);
  StaminaCount(0);
  co_await Wait(0.16f);
}

void Archer::DisplayEmptyName() { Announce(TextID::ABILITY_NAME_EMPTY, EnumSE::SE142_BOW_SHOOT); }

HunterBow::HunterBow(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Archer(logic, awakeWaitFrame),
      ShootR3(*this, kShootR3),
      ShootR4(*this, kShootR4),
      DoubleShoot(*this, kDoubleShoot),
      TripleShoot(*this, kTripleShoot),
      FallShootR3(*this, kFallShootR3),
      EmptyShoot([this] { return ToEmptyShoot(HUNTER_BOW_EMPTY_SHOOT, 0.9166667f); }) {}

Routine* HunterBow::ShootAtSight() {
  LockOn(true);
  return &ShootR3;
}

void HunterBow::Hide(bool hide) {
  if (isHiding_ == hide) return;
  isHiding_ = hide;
  if (hide) {
    View().EnemyAnimation.ManualAnimation("LEAF_HIDE", 0.06f);
    Wait(1.16f);
  }
  ChangeDamageRate(Logic(), hide ? 300 : 100);
  Effect::Effect::Get().BreakLeaf.Animation(View().Tween.ViewX(), View().Tween.ViewY(), STATIC::ZLAYER_EFFECT_FRONT);
}

Routine* AI_WalkHunterBow::ToAim() {
  const auto& grid = Logic().Grid;
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1: LockOn(true); return grid.IsAvailable_MoveBackward() ? &MoveBack : &ShootR3;
    case 2: LockOn(true); return OneOf({&ShootR3, &ShootR3, &DoubleShoot});
    case 3: LockOn(true); return grid.IsAvailable_MoveForward() ? OneOf({&MoveForward, &ShootR4}) : &ShootR4;
    default: return LoseSight(1);
  }
}

Routine* AI_DontMoveHunterBow::ToAim() {
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1:
    case 2:
    case 3: return ShootAtSight();
    default: return LoseSight(1);
  }
}

Routine* AI_FallShootBow::ToAim() {
  if (!PlayerIsOnField()) return PlayerPasses(Logic(), 2) ? &FallShootR3 : Pause(1);
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1:
      if (!Logic().Grid.IsAvailable_MoveBackward()) return ShootAtSight();
      LockOn(true);
      return &MoveBack;
    case 2:
    case 3: return ShootAtSight();
    case 4: return LockOn() && Logic().Grid.IsAvailable_MoveForward() ? &MoveForward : Pause(0.64f);
    default: LockOn(false); return Pause(0.64f);
  }
}

void AI_HideBow::OnLoad() {
  Hide(true);
  SleepUntilMet();
}

Routine* AI_HideBow::ToAim() {
  const int distance = Distance();
  if (distance >= 1 && distance <= 3) {
    Hide(false);
    return ShootAtSight();
  }
  if (distance > 3) {
    LockOn(false);
    Hide(true);
  }
  return Pause(1);
}

void AI_HideBow::OnDamage() {
  if (Distance() >= 1 && Distance() <= 3) LockOn(true);
}

Routine* AI_SleepKillerBow::ToAim() {
  const bool wasHiding = IsHiding();
  const int distance = Distance();
  if (PlayerIsOnField()) {
    if (Player().Debuff.Sleep.IsActive() || Player().Debuff.BearTrap.IsActive()) {
      if (distance > 3) return Pause(1);
      LockOn(true);
      return &TripleShoot;
    }
    if (distance <= 0) return Pause(1);
    if (distance == 1) {
      Hide(false);
      return ShootAtSight();
    }
    if (distance <= 3) return wasHiding ? Pause(0.32f) : ShootAtSight();
    LockOn(false);
  }
  if (!wasHiding) Hide(true);
  return Pause(1);
}

CrossBow::CrossBow(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Archer(logic, awakeWaitFrame),
      Shoot(*this, kCrossBowShoot),
      EmptyShoot([this] { return ToEmptyShoot(CROSS_BOW_EMPTY_SHOOT, 1.8f); }) {}

Routine* AI_DontMoveCrossBow::ToAim() {
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1:
      LockOn(true);
      Wait(2.24f);
      return &Shoot;
    case 2:
    case 3: LockOn(true); return &Shoot;
    default: return LoseSight(1);
  }
}

Routine* AI_WalkCrossBow::ToAim() {
  const auto& grid = Logic().Grid;
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1: LockOn(true); return grid.IsAvailable_MoveBackward() ? &MoveBack : &Shoot;
    case 2: LockOn(true); return &Shoot;
    case 3:
      if (!LockOn()) return Pause(0.64f);
      return grid.IsAvailable_MoveForward() ? OneOf({&MoveForward, &Shoot}) : &Shoot;
    default: return LoseSight(0.64f);
  }
}

Routine* AI_LongBow_RapidShoot::ToForkRoutine() {
  const int distance = Distance();
  if (distance == 0) return &StepOutFromPlayer;
  if (distance < 0) LockOn(false);
  if (distance < 0 || distance > 3) return Pause(0.64f);
  LockOn(true);
  return &RapidShoot;
}

Script AI_LongBow_RapidShoot::ToRapidShoot() {
  Announce(TextID::ENCHANT_NAME_QUICK_SHOT, EnumSE::SE060_GRIP_ASH_SWORD);
  co_await Act(LONGBOW_RAPID_SHOOT_START);
  for (int i = 0; i < 11; ++i) co_await Act(LONGBOW_RAPID_SHOOT_CHAIN);
  co_await Act(LONGBOW_RAPID_SHOOT_DELAY);
  StaminaCount(StaminaCount() + 1);
  co_await Wait(0.16f);
}

AI_LongBow_FallShoot::AI_LongBow_FallShoot(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Archer(logic, awakeWaitFrame),
      ShootX4(*this, kShootX4),
      ArrowRain(*this, kArrowRain),
      EmptyShoot([this] { return ToEmptyShoot(LONGBOW_EMPTY, 1.8f); }) {}

Routine* AI_LongBow_FallShoot::ToForkRoutine() {
  if (StaminaCount() >= 5) {
    StaminaCount(0);
    return &EmptyShoot;
  }
  if (!PlayerIsOnField()) return PlayerPasses(Logic(), 10) ? &FallX3Y10 : Pause(1);
  const bool canBack = Logic().Grid.IsAvailable_MoveBackward();
  switch (Distance()) {
    case 0: return canBack ? Withdraw() : Pause(1);
    case 1:
    case 2:
      if (canBack) return Withdraw();
      LockOn(true);
      return &ArrowRain;
    case 3:
    case 4: LockOn(true); return &ShootX4;
    default: LockOn(false); return Pause(0.64f);
  }
}

Routine* AI_LongBow_FallShoot::Withdraw() {
  LockOn(true);
  const bool atHome = HomeStage(Logic()) == Stage().Primary.Infomation.StageName_Now;
  if (atHome && SoundSystem::BGM::Get().LoadBGM() != kMiniBossMusic) PlayMiniBossMusic(Logic());
  return &MoveBack;
}

Script AI_LongBow_FallShoot::ToFallX3Y10() {
  for (const int column : {3, 1, 2, 1, 2, 3, 2, 3, 1, 3, 2, 1}) {
    Announce(TextID::ABILITY_NAME_SHOT, EnumSE::SE060_GRIP_ASH_SWORD);
    co_await Act(column == 1 ? LONGBOW_FALL_X1Y10_FIX : column == 2 ? LONGBOW_FALL_X2Y10_FIX : LONGBOW_FALL_X3Y10_FIX);
  }
  StaminaCount(StaminaCount() + 1);
  View().ChargeBar.SetDelayAnimation(3.24f);
  co_await Wait(3.24f);
}

void AI_LongBow_FallShoot::OnDead() { StopMiniBossMusic(); }

AI_ShadowArcherDark::AI_ShadowArcherDark(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Behaviour(logic, awakeWaitFrame) {
  Wait(1);
}

Routine* AI_ShadowArcherDark::ToForkRoutine() {
  if (hasShot_) {
    Logic().HP.SetDamage(Logic().HP.Current(), ENUM::HP_UpdateFactor::SELF_KILL, 1);
    return nullptr;
  }
  hasShot_ = true;
  return &Shoot;
}

Script AI_ShadowArcherDark::ToShoot() {
  constexpr ENUM::EnemysAbility kShot = BOSS_DARKFOREST_ARCHER_SHADOW_SHOOT_R2;
  for (int i = 0; i < 3; ++i) {
    const DataAsset_EnemysAbility* const ability = Logic().FindAbility(kShot);
    const int damage =
        ability && !ability->SHOT.empty() ? Logic::Ability::Damage(ability->SHOT.front(), Logic().Parameter) : 0;
    View().TargetMark.ManualAnimation(1, 2, 0, damage, true);
    co_await Act(kShot);
  }
  StaminaCount(StaminaCount() + 1);
  co_await Wait(2.48f);
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
