#include "keeper_forest.h"

#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"
#include "game/player/model/player_parts.h"
#include "game/sound/bgm.h"
#include "game/ui/ui_root.h"
#include "mind.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

using SoundSystem::BGM;
using SoundSystem::EnumBGM;

namespace {

constexpr float kShareA = 0.65f;  // of his HP, at which he changes his way of fighting
constexpr float kShareB = 0.35f;
constexpr int kMostStamina = 3;

}  // namespace

Routine* AI_DarkForestArcher::ToForkRoutine() {
  switch (pattern_) {
    case Pattern::A: return ToForkRoutine_A();
    case Pattern::B: return ToForkRoutine_B();
    default: return ToForkRoutine_C();
  }
}

Routine* AI_DarkForestArcher::ChangePattern(Pattern pattern) {
  pattern_ = pattern;
  StaminaCount(0);
  return &MoveBack;
}

Routine* AI_DarkForestArcher::Rest() {
  StaminaCount(0);
  return &Tired;
}

Routine* AI_DarkForestArcher::ToForkRoutine_A() {
  if (HP_Share() <= kShareA) return ChangePattern(Pattern::B);
  Routine* const cycle[] = {&HAngleShotA, &DoubleShot, &HAngleShotB, &DoubleShot};
  return cycle[cycleA_++ % 4];
}

Routine* AI_DarkForestArcher::ToForkRoutine_B() {
  if (HP_Share() <= kShareB) return ChangePattern(Pattern::C);
  if (StaminaCount() >= kMostStamina) return Rest();
  if (!hasStitchedA_) {
    hasStitchedA_ = true;
    return &ShadowStitch;
  }
  return Player().Debuff.ChainBind.IsActive() ? &SlashStream : ToDuel();
}

Routine* AI_DarkForestArcher::ToDuel() {
  const int distance = Distance();
  if (distance <= 0) return &MoveBack;
  switch (distance) {
    case 1:
      if (PlayerIsAttacking()) return OneOf({&MoveDoubleBack, &MoveBack});
      return &TriSlash;
    case 2: return OneOf({&DashSlash, &DashSlash, &MoveForward});
    case 3:
    case 4: return &MoveForward;
    default: return Pause(0.96f);
  }
}

Routine* AI_DarkForestArcher::ToForkRoutine_C() {
  if (StaminaCount() >= kMostStamina) return Rest();
  if (!hasStitchedB_) {
    hasStitchedB_ = true;
    return &ShadowStitch;
  }
  if (Player().Debuff.ChainBind.IsActive()) {
    if (cycleC_ == 0) return &ArrowStream;
    cycleC_ = 0;
    return &SlashStream;
  }
  const int position = cycleC_;
  cycleC_ = (cycleC_ + 1) % 11;
  if (position == 9) {
    hasStitchedB_ = false;
    return &MoveBack;
  }
  if (position == 10) return &MoveForward;
  Routine* const rounds[] = {&RainR4321, &RainR1234, &HAngleShotB};
  return rounds[position % 3];
}

void AI_DarkForestArcher::OnLoad() {
  Wait(1);
  Logic().Debuff.Sleep.SetEncountSleep();
  hidesAsleep_ = true;
  Play("CAMOUFLAGE_ATTACK", 1);
  UIRoot::Get().BossDarkForestBar.CreateAndUnvisible();
}

void AI_DarkForestArcher::OnAlarm() {
  UIRoot::Get().Map.SetUnvisible();
  if (!hasMet_) ShowToPlayer(39);
  hasMet_ = true;
  After<&AI_DarkForestArcher::ShowGauges>(3.56f);
  After<&AI_DarkForestArcher::PlayMusic>(0.56f);
  if (!hidesAsleep_) TakeWeapon();
  Wait(2.24f);
}

void AI_DarkForestArcher::ShowGauges() {
  if (!IsFaced()) return;
  UIRoot::Get().ChanceDance.CreateAndHide();
  ShowBar(ENUM::Enchant::SHADOW_BLINK);
}

void AI_DarkForestArcher::PlayMusic() {
  ClearMusic();
  if (!hidesAsleep_ && IsAlive()) BGM::Get().ToPlay(EnumBGM::BGM_14_BOSS_FOREST);
}

void AI_DarkForestArcher::OnDamage() {
  if (!IsAlive()) return;
  if (hidesAsleep_) {
    hidesAsleep_ = false;
    BGM::Get().ToPlay(EnumBGM::BGM_14_BOSS_FOREST);
    Effect::Effect::Get().BreakLeaf.Animation(View().Tween.ViewX(), View().Tween.ViewY(), STATIC::ZLAYER_EFFECT_FRONT);
    View().EnemyAnimation.Shake(true);
  }
  if (!PlayerIsOnField()) return;
  LockOn(true);
  recovery_.OnLockOnActivate();
}

/// The trap that has made him falter closes a moment later.
void AI_DarkForestArcher::OnFalter() {
  for (const float delay : {0.017f, 0.034f, 0.1f, 0.2f}) After<&AI_DarkForestArcher::CheckBearTrap>(delay);
  OnStagger();
}

void AI_DarkForestArcher::CheckBearTrap() {
  auto& tween = View().Tween;
  if (tween.ViewX() != Logic().Grid.ViewX()) {
    tween.ToCell();
    tween.ToShake(0.32f, 2);
    View().EnemyAnimation.DamageFace();
  }
  const auto& trap = Logic().Debuff.BearTrap;
  if (isTrapped_ || !trap.IsActive()) return;
  isTrapped_ = true;
  const float length = trap.ActiveTimeLength();
  ChangeDamageRate(Logic(), 150);
  View().Chance.SetVisualize({}, 0.9f * length);
  BGM::Get().ToJingle(EnumBGM::BGM_29_CHANCE, length);
  UIRoot::Get().ChanceDance.Animation(length);
  After<&AI_DarkForestArcher::EndBearTrap>(length);
}

void AI_DarkForestArcher::EndBearTrap() {
  NormalizeDamageRate(Logic());
  isTrapped_ = false;
}

void AI_DarkForestArcher::DropGift() { DropFire(ENUM::Enemy::BARRICADE_MONUMENT_FOREST, ENUM::Enchant::SHADOW_BLINK); }

static const Mind kMind("AI_DarkForestArcher", Make<AI_DarkForestArcher>);

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
