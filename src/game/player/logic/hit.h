#pragma once

#include "engine/count_timer.h"
#include "reflection.h"

namespace game::player {

enum class Outcome {
  DODGED,
  BLADE_WALK,  ///< dodged, and now he stands on the blade
  PARRYED,
  PASSIVE_PARRYED,
  BLADE_CATCHED,
  ABSORBED,
  GUARDED,
  GUARD_BREAK,
  GUARD_CRASH,  ///< broken again before he has recovered
  DAMAGED
};

/// What became of a hit, for those who show it.
struct HitResult {
  player::Outcome Outcome{};
  int Number = 0;             ///< of what was guarded or absorbed
  InvincibleKind Category{};  ///< why it was absorbed
  bool IsRecoil = false;      ///< who attacked staggers
  bool IsStunned = false;
  bool IsHarmless = false;     ///< his bound sword does him no harm
  bool IsEarlyAnswer = false;  ///< he had flicked or stepped back before its time
  bool IsShadowBlink = false;  ///< it went through his shadow
};

/// Decides what becomes of a shot that has reached the player.
///
/// A dodge comes before a parry, a parry before what makes him untouchable for a while, that before the guard. What
/// meets none of them hurts.
class Hit {
 public:
  engine::Event<const game::Bullet&, const HitResult&> OnResult;
  engine::Event<const game::Bullet&> OnProjectileGone;  ///< what hit him flies no farther
  engine::Event<const ItemData&, bool, float> OnDecoy;  ///< with whether it can be used again; seconds
  engine::Event<int, const ItemData&> OnSteal;          ///< by that enemy
  engine::Event<int> OnHook;                            ///< that enemy pulls him
  engine::Event<> OnSuccessFlickParry;                  ///< the attacker is open to a counter
  engine::Event<> OnSuccessPassiveParry;

  explicit Hit(PlayerParts& root) : Reflection(root), root_(root) {}

  void TakeHit(const game::Bullet& bullet);

  player::Reflection Reflection;

 private:
  using Bullet = game::Bullet;

  enemy::EnemyLogic* OwnerOf(const Bullet& bullet) const;
  void Show(const Bullet& bullet, const HitResult& result);
  void DropArrow(const Bullet& bullet, int placedX, int randomWidth);

  void OnDodge(const Bullet& bullet);
  bool IsOnBlade(const Bullet& bullet);

  void OnParry(const Bullet& bullet, bool isJustGuard);
  void OnPassiveParry(const Bullet& bullet);
  void OnBladeCatch(const Bullet& bullet);
  void CreateSushi(const Bullet& bullet);
  void CreateShellWeapon(const Bullet& bullet, bool isPassive);

  bool IsAbsorbed(const Bullet& bullet);
  bool DropDecoy();

  void OnGuard(const Bullet& bullet);
  void BreakGuard(const Bullet& bullet);
  void DropFromGuard(const Bullet& bullet);

  void Hurt(const Bullet& bullet);
  bool IsAnsweredEarly(const Bullet& bullet) const;
  int ReducedDamage(const Bullet& bullet) const;
  void Survive(const Bullet& bullet, int damage, HitResult& result);
  void PushAndPull(const Bullet& bullet);
  void Steal(const Bullet& bullet);

  PlayerParts& root_;
  engine::CountTimer guardCrash_;  // since the last break
  engine::CountTimer struck_;      // since the last blow that he has not met
};

}  // namespace game::player
