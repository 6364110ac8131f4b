// Parries: what they do to the attacker, and what becomes of his projectiles.

#include "action.h"
#include "game/core/classify.h"
#include "game/enemy/logic/enemy_logic.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/player/gifts/gifts.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/stage_logic.h"
#include "grid.h"
#include "guard.h"
#include "hit.h"
#include "parry.h"
#include "recast.h"

namespace game::player {

namespace {

constexpr float kParryStagger = 3.24f;  // seconds
constexpr float kBladeCatchStagger = 4.8f;
constexpr float kBladeCatchRecast = 60;   // seconds by which a caught blade shortens the recast
constexpr float kPlacedTimeShare = 0.3f;  // arrows and slices soon vanish

/// Blows that no hand can hold: whoever strikes them does not stagger when they are caught. The quick stamps of the
/// last keeper are light enough.
bool IsTooBig(EnemysAbility ability) {
  switch (ability) {
    using enum EnemysAbility;
    case BOSS_MAGMAMINE_GIGANTHAMMER_FALL_ROCK_R1:
    case BOSS_MAGMAMINE_GIGANTHAMMER_FALL_ROCK_R4:
    case BOSS_SHELLFLAME_HAND_STAMP_R1:
    case BOSS_SHELLFLAME_HAND_STAMP_R2:
    case BOSS_SHELLFLAME_STRAIGHT_PUNCH:
    case BOSS_SHELLFLAME_BIG_SWORD_SLASH:
    case BOSS_SHELLFLAME_MAGRO_METEO_NORMAL:
    case BOSS_SHELLFLAME_MAGRO_METEO_QUICK:
    case BOSS_SHELLFLAME_MAGRO_METEO_BIG_R2:
    case BOSS_SHELLFLAME_MAGRO_METEO_BIG_R3:
    case BOSS_SHELLFLAME_BIG_FALL_ROCK: return true;
    default: return false;
  }
}

/// Whoever has shot from afar keeps his feet. The keeper of the bamboo valley always staggers: his fight turns on the
/// moment in which his blade is caught.
bool IsStaggeredByCatch(const enemy::EnemyLogic& enemy, const Bullet& bullet) {
  return enemy.ID() == Enemy::BOSS_VALLEY_MIMIKIRIMARU ||
         (bullet.OnHit.AttackElement != AttackElement::RANGED && !IsTooBig(bullet.Owner.EnemysAbility));
}

}  // namespace

/// An arrow that he has stopped comes down at column `placedX`, or up to `randomWidth` to the left.
void Hit::DropArrow(const Bullet& bullet, int placedX, int randomWidth) {
  const Grid& grid = player_.Grid;
  const auto fallen = stage::Flip({.X = placedX,
                                   .Y = grid.Y(),
                                   .StartX = grid.X(),
                                   .PlacedTimeShare = kPlacedTimeShare,
                                   .ItemData = player_.Stage.NewItem(ItemName::ARROW, 1)},  // a little sooty
                                  randomWidth);
  if (player_.Stage.PutDropItem(fallen, grid.FieldIndex())) OnProjectileGone(bullet);
}

void Hit::OnParry(const Bullet& bullet, bool isJustGuard) {
  enemy::EnemyLogic* owner = OwnerOf(bullet);
  const bool recoil = owner && bullet.OnHit.StaggersParried;
  if (isJustGuard || recoil) player_.Guard.HealByParry();
  // The arrow falls behind him, and only here it must be `RANGED`: so far, all arrows are.
  if (bullet.OnHit.AttackElement == AttackElement::RANGED && IsArrow(bullet.Effect.ShootEffect)) {
    DropArrow(bullet, player_.Grid.X() - 1, 1);
  }
  if (recoil) {
    OnAttackerOpen();
    owner->BeginStagger(StaggerKind::RECOIL_PARRY, kParryStagger);
  }
  SliceFish(bullet);
  CreateShellWeapon(bullet, false);
  player_.FlickParry.Succeed();  // after a `JustGuard` (a guard's first moment), too: what lands with it is parried
  player_.Gifts.OnParry(bullet.Damage.DamageValue);
  Show(bullet, {.Outcome = Outcome::PARRIED, .IsRecoil = recoil});
}

void Hit::OnHeldParry(const Bullet& bullet) {
  player_.HeldParry.Succeed();
  OnSuccessHeldParry();
  if (IsArrow(bullet.Effect.ShootEffect)) DropArrow(bullet, player_.Grid.X(), 1);
  SliceFish(bullet);
  CreateShellWeapon(bullet, true);
  player_.Gifts.OnHeldParry(bullet.Damage.DamageValue);
  Show(bullet, {.Outcome = Outcome::HELD_PARRIED});
}

void Hit::OnBladeCatch(const Bullet& bullet) {
  enemy::EnemyLogic* owner = OwnerOf(bullet);
  const bool recoil = owner && IsStaggeredByCatch(*owner, bullet);
  // He has caught the arrow, and lets it fall right where he stands. Hands slice no fish.
  if (IsArrow(bullet.Effect.ShootEffect)) DropArrow(bullet, player_.Grid.X(), 0);
  if (recoil) {
    OnAttackerOpen();
    owner->BeginStagger(StaggerKind::BLADE_CATCH, kBladeCatchStagger);
  }
  Show(bullet, {.Outcome = Outcome::BLADE_CAUGHT, .IsRecoil = recoil});
  player_.Recast.Shorten(PlayersAbility::NinjaKote_BladeCatch, kBladeCatchRecast);
  player_.Recast.Shorten(PlayersAbility::NinjaKote_QQKuruKuruKick, kBladeCatchRecast);
  player_.Action.CancelDelay();
}

/// A fish that he parries falls in two slices. The great tuna does not: only a guard brings it down.
void Hit::SliceFish(const Bullet& bullet) {
  if (bullet.Effect.ShootEffect != ShootEffect::MAGRO_METEO) return;
  const auto& target = bullet.Target;
  for (const int side : {1, -1}) {
    player_.Stage.LeaveDropItem({.X = target.LandingX + side,
                                 .Y = target.LandingY,
                                 .StartX = target.LandingX,
                                 .FlyTime = 0.72f,
                                 .EndShiftViewX = stage::Jitter(),
                                 .PlacedTimeShare = kPlacedTimeShare,
                                 .PermitCatch = {.Player = true},
                                 .ItemData = player_.Stage.NewItem(ItemName::SUSHI)},
                                player_.Grid.FieldIndex());
  }
  OnProjectileGone(bullet);
}

/// Some blades of the last keeper fall to the ground when parried, but the sword in his hand not by a held parry.
void Hit::CreateShellWeapon(const Bullet& bullet, bool isHeld) {
  const enemy::EnemyLogic* owner = OwnerOf(bullet);
  if (!owner || owner->ID() != Enemy::BOSS_SHELL_FLAME || owner->HP.Current() <= 0) return;
  const bool sword = !isHeld && bullet.Owner.EnemysAbility == EnemysAbility::BOSS_SHELLFLAME_BIG_SWORD_SLASH;
  const bool blade = bullet.Effect.ShootEffect == ShootEffect::BLADE_METEO;
  for (const auto& [falls, name] : {std::pair(sword, ItemName::SHELL_SWORD), {blade, ItemName::SHELL_BLADE}}) {
    if (!falls) continue;
    player_.Stage.LeaveDropItem({.X = player_.Grid.X() - 1,
                                 .Y = player_.Grid.Y(),
                                 .StartX = player_.Grid.X(),
                                 .FlyTime = 0.72f,
                                 .EndShiftViewX = stage::Jitter(),
                                 .PlacedTimeShare = 2,
                                 .ItemData = player_.Stage.NewItem(name, 100)},  // full of soot, like him who held it
                                player_.Grid.FieldIndex());
  }
}

}  // namespace game::player
