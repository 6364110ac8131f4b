#include "long_sword.h"

#include "engine/random.h"
#include "game/enemy/logic/logic_root.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::LongSword {

using enum ENUM::EnemysAbility;
using SoundSystem::EnumSE;

namespace {

constexpr Step kTripleSlash[] = {
    {.Sound = EnumSE::SE035_ENEMY_ATK_A},
    {.Action = LONG_SWORD_FALL_SLASH},
    {.Action = LONG_SWORD_HORIZON_SLASH},
    {.Action = LONG_SWORD_ROLL_THRUST},
    {.Wait = 0.16f},
};

constexpr Step kJumpSlash[] = {
    {},
    {.Name = ENUM::TextID::ABILITY_NAME_JUMP_SLASH,
     .Sound = EnumSE::SE035_ENEMY_ATK_A,
     .Action = LONG_SWORD_JUMP_SLASH},
    {.Wait = 0.16f},
};

}  // namespace

Script AI_WalkSword::ToTripleSlash() { return Do(kTripleSlash, 100); }

Script AI_WalkSword::ToJumpSlash() { return Do(kJumpSlash, 100); }

/// Holds the guard while the player attacks, but not for ever.
Script AI_WalkSword::ToGuard() {
  for (int check = 1;; ++check) {
    if (!Logic().Guard.IsGuard()) {
      Announce(ENUM::TextID::ABILITY_NAME_GUARD, EnumSE::SE041_GUARD_START_ENEMY);
      Logic().SetAction(Guard_Hold);
    }
    co_await NextTurn();
    Wait(0.64f);
    co_await NextTurn();
    if (check == 8 || (Logic().Guard.IsGuard() && !PlayerIsAttacking())) break;
    co_await NextTurn();
  }
  Logic().SetAction(Guard_Release);
  co_await NextTurn();
}

Routine* AI_WalkSword::ToForkRoutine() {
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1:
      SetLockOn(true);
      if (PlayerIsAttacking()) return &Guard;
      return engine::Random(100) % 3 < 2 ? &TripleSlash : Pause();
    case 2: {
      if (!LockOn()) return Pause();
      Routine* const next[] = {&JumpSlash, &JumpSlash, &MoveForward, nullptr};
      Routine* const chosen = next[engine::Random(100) % 4];
      return chosen ? chosen : Pause();
    }
    default:
      if (Distance() > 3) SetLockOn(false);
      return Pause();
  }
}

Routine* AI_WalkSword::Pause() {
  Wait(0.64f);
  return nullptr;
}

void AI_WalkSword::OnDamage() {
  if (Distance() != 2 && Distance() != 3) return;
  SetLockOn(true);
  SetRoutine(&MoveForward);
}

void AI_WalkSword::Reset() {
  TripleSlash.ToReset();
  JumpSlash.ToReset();
  Guard.ToReset();
  SetRoutine(nullptr);
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::LongSword
