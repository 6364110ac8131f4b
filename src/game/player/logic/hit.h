#pragma once

#include "engine/count_timer.h"
#include "player_logic.h"
#include "reflection.h"

namespace game::player {

/// What became of a hit on the player.
enum class Outcome {
  DODGED,
  BLADE_WALK,  ///< dodged, and now he stands on the blade
  PARRIED,
  HELD_PARRIED,
  BLADE_CAUGHT,  ///< between his hands
  ABSORBED,      ///< nothing can hurt him now, or a log or a shadow took it for him
  GUARDED,
  GUARD_BREAK,
  GUARD_CRASH,  ///< broken again before he has recovered
  DAMAGED
};

/// What the presenter shows of a hit.
struct HitResult {
  player::Outcome Outcome{};
  int Number = 0;             ///< the damage that was guarded or absorbed
  InvincibleKind Category{};  ///< why it was absorbed
  bool IsRecoil = false;      ///< the attacker staggers
  bool IsStunned = false;
  bool IsHarmless = false;     ///< the void's sword can't hurt whoever holds the rabbit's sword
  bool IsEarlyAnswer = false;  ///< he had parried or stepped back too early
  bool IsShadowBlink = false;  ///< the shadow of a dodge took it for him
};

/// Decides what becomes of a shot that has reached the player: a blow is a shot, too.
///
/// What flies into his swing goes back. Else a dodge counts before a parry, a parry before whatever makes him
/// invincible, and that before the guard. What none of them stops hurts him.
class Hit {
 public:
  engine::Event<const Bullet&, const HitResult&> OnResult;
  engine::Event<const Bullet&> OnProjectileGone;        ///< what hit him flies no farther
  engine::Event<const ItemData&, bool, float> OnDecoy;  ///< whether it can be used again, and the seconds of its flight
  engine::Event<int, const ItemData&> OnSteal;          ///< by the enemy of this number
  engine::Event<int> OnHook;                            ///< the enemy of this number pulls him
  engine::Event<> OnAttackerOpen;
  engine::Event<> OnSuccessHeldParry;

  explicit Hit(PlayerParts& player) : Reflection(player), player_(player) {}

  void TakeHit(const Bullet& bullet);

  player::Reflection Reflection;

 private:
  enemy::EnemyLogic* OwnerOf(const Bullet& bullet) const;
  void Show(const Bullet& bullet, const HitResult& result);
  void DropArrow(const Bullet& bullet, int placedX, int randomWidth);

  void OnDodge(const Bullet& bullet);
  bool LeapOntoBlade(const Bullet& bullet);

  void OnParry(const Bullet& bullet, bool isJustGuard);
  void OnHeldParry(const Bullet& bullet);
  void OnBladeCatch(const Bullet& bullet);
  void SliceFish(const Bullet& bullet);
  void CreateShellWeapon(const Bullet& bullet, bool isHeld);

  bool IsAbsorbed(const Bullet& bullet);
  void DropDecoy();

  void OnGuard(const Bullet& bullet);
  void BreakGuard(const Bullet& bullet);
  void DropFromGuard(const Bullet& bullet);

  void Hurt(const Bullet& bullet);
  bool IsAnsweredEarly(const Bullet& bullet) const;
  int ReducedDamage(const Bullet& bullet) const;
  void Survive(const Bullet& bullet, int damage, HitResult& result);
  void PushAndPull(const Bullet& bullet);
  void Steal(const Bullet& bullet);

  PlayerParts& player_;
  engine::CountTimer guardCrash_;  // while it runs, a guard that breaks again crashes
  engine::CountTimer struck_;      // for a moment after a hit, the next one is not reported as `IsEarlyAnswer`
};

}  // namespace game::player
