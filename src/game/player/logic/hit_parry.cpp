// Parries: what they do to the attacker, and what becomes of his projectiles.

#include "action.h"
#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_ability.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/logic/action.h"
#include "game/player/gifts/gifts.h"
#include "game/stage/logic/stage_logic.h"
#include "grid.h"
#include "guard.h"
#include "hit.h"
#include "parry.h"
#include "recast.h"

namespace game::player {

namespace {

constexpr float kParryStagger = 3.24f;
constexpr float kBladeCatchStagger = 4.8f;
constexpr float kBladeCatchRecast = 60;
constexpr float kPlacedTimePercent = 0.3f;

/// Blows that no hand can hold.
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

EnemysAbility AbilityOf(const enemy::EnemyLogic& enemy) {
  const DataAsset_EnemysAbility* ability = enemy.Action.Ability();
  return ability ? ability->ABILITY_ID : EnemysAbility::NONE;
}

bool IsStaggeredByCatch(const enemy::EnemyLogic& enemy, AttackElement element) {
  return enemy.ID() == Enemy::BOSS_VALLEY_MIMIKIRIMARU ||
         (element != AttackElement::RANGED && !IsTooBig(AbilityOf(enemy)));
}

}  // namespace

/// The arrow that he has stopped falls behind him or at his feet.
void Hit::DropArrow(const Bullet& bullet, int placedX, int randomWidth) {
  const Grid& grid = root_.Grid;
  const auto fallen = stage::Flip({.X = placedX,
                                   .Y = grid.Y(),
                                   .StartX = grid.X(),
                                   .PlacedTimeShare = kPlacedTimePercent,
                                   .ItemData = root_.Stage.NewItem(ItemName::ARROW, 1)},
                                  randomWidth);
  if (root_.Stage.PutDropItem(fallen, grid.FieldIndex())) OnProjectileGone(bullet);
}

void Hit::OnParry(const Bullet& bullet, bool isJustGuard) {
  enemy::EnemyLogic* owner = OwnerOf(bullet);
  const bool recoil = owner && bullet.OnHit.StaggersParried;
  if (isJustGuard) root_.Guard.HealByParry();
  if (bullet.OnHit.AttackElement == AttackElement::RANGED && IsArrow(bullet.Effect.ShootEffect)) {
    DropArrow(bullet, root_.Grid.X() - 1, 1);
  }
  if (recoil) {
    OnSuccessFlickParry();
    owner->BeginStagger(StaggerKind::RECOIL_PARRY, kParryStagger);
    root_.Guard.HealByParry();
  }
  CreateSushi(bullet);
  CreateShellWeapon(bullet, false);
  root_.FlickParry.Succeed();
  root_.Gifts.OnParry(bullet.Damage.DamageValue);
  Show(bullet, {.Outcome = Outcome::PARRYED, .IsRecoil = recoil});
  if (owner && owner->AI) owner->AI->NoticeParry();
}

void Hit::OnPassiveParry(const Bullet& bullet) {
  root_.HeldParry.Succeed();
  OnSuccessPassiveParry();
  if (IsArrow(bullet.Effect.ShootEffect)) DropArrow(bullet, root_.Grid.X(), 1);
  CreateSushi(bullet);
  CreateShellWeapon(bullet, true);
  root_.Gifts.OnStillParry(bullet.Damage.DamageValue);
  Show(bullet, {.Outcome = Outcome::PASSIVE_PARRYED});
  enemy::EnemyLogic* owner = OwnerOf(bullet);
  if (owner && owner->AI) owner->AI->NoticeParry();
}

void Hit::OnBladeCatch(const Bullet& bullet) {
  enemy::EnemyLogic* owner = OwnerOf(bullet);
  const bool recoil = owner && IsStaggeredByCatch(*owner, bullet.OnHit.AttackElement);
  if (IsArrow(bullet.Effect.ShootEffect)) DropArrow(bullet, root_.Grid.X(), 0);
  if (recoil) {
    OnSuccessFlickParry();
    owner->BeginStagger(StaggerKind::BLADE_CATCH, kBladeCatchStagger);
  }
  Show(bullet, {.Outcome = Outcome::BLADE_CATCHED, .IsRecoil = recoil});
  if (owner && owner->AI) owner->AI->NoticeParry();
  root_.Recast.Shorten(PlayersAbility::NinjaKote_BladeCatch, kBladeCatchRecast);
  root_.Recast.Shorten(PlayersAbility::NinjaKote_QQKuruKuruKick, kBladeCatchRecast);
  root_.Action.CancelDelay();
}

/// A fish that he parries falls in two slices.
void Hit::CreateSushi(const Bullet& bullet) {
  if (bullet.Effect.ShootEffect != ShootEffect::MAGRO_METEO) return;
  const auto& target = bullet.Target;
  for (const int side : {1, -1}) {
    root_.Stage.LeaveDropItem({.X = target.LandingX + side,
                               .Y = target.LandingY,
                               .StartX = target.LandingX,
                               .FlyTime = 0.72f,
                               .EndShiftViewX = stage::Jitter(),
                               .PlacedTimeShare = kPlacedTimePercent,
                               .PermitCatch = {.Player = true},
                               .ItemData = root_.Stage.NewItem(ItemName::SUSHI)},
                              root_.Grid.FieldIndex());
  }
  OnProjectileGone(bullet);
}

/// The king of the shells leaves the blade that is parried.
void Hit::CreateShellWeapon(const Bullet& bullet, bool isPassive) {
  const enemy::EnemyLogic* owner = OwnerOf(bullet);
  if (!owner || owner->ID() != Enemy::BOSS_SHELL_FLAME || owner->HP.Current() <= 0) return;
  const bool sword = !isPassive && AbilityOf(*owner) == EnemysAbility::BOSS_SHELLFLAME_BIG_SWORD_SLASH;
  const bool blade = bullet.Effect.ShootEffect == ShootEffect::BLADE_METEO;
  for (const auto& [falls, name] : {std::pair(sword, ItemName::SHELL_SWORD), {blade, ItemName::SHELL_BLADE}}) {
    if (!falls) continue;
    root_.Stage.LeaveDropItem({.X = root_.Grid.X() - 1,
                               .Y = root_.Grid.Y(),
                               .StartX = root_.Grid.X(),
                               .FlyTime = 0.72f,
                               .EndShiftViewX = static_cast<float>(engine::Random(17) - 8),
                               .PlacedTimeShare = 2,
                               .ItemData = root_.Stage.NewItem(name, 100)},
                              root_.Grid.FieldIndex());
  }
}

}  // namespace game::player
