#include <algorithm>

#include "engine/number.h"
#include "engine/random.h"
#include "player_model.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

using ENUM::ItemCategory;

namespace {

int SpreadPercent(ItemCategory category) {
  switch (category) {
    case ItemCategory::SWORD: return 5;
    case ItemCategory::BLADE: return 7;
    case ItemCategory::BOW: return 8;
    case ItemCategory::SHIELD:
    case ItemCategory::DAGGER:
    case ItemCategory::CROW: return 3;
    case ItemCategory::LANCE: return 4;
    case ItemCategory::HAMMER: return 10;
    default: return 0;
  }
}

/// A weapon does not hit equally hard each time.
int ToRandomDamage(int damage, ItemCategory category) {
  const int spread = engine::Percent(SpreadPercent(category), damage);
  return spread > 0 ? std::max(damage - spread + engine::Random(2 * spread), 1) : damage;
}

}  // namespace

ComponentLogic::Bullet PlayerModel::ToBullet(const DataAsset_PlayersAbility& ability,
                                             const DataAsset_Shot& shot) const {
  int damage = engine::Percent(Parameter.Attack_Percent(ability.CATEGORIZE_UNAFFECT_ATTACK_ENCHANT), shot.VALUE);
  if (damage <= 0 && shot.VALUE > 0) damage = 1;
  const bool fitted = ability.ATTACK_OPTIMIZE_RANGE_X && shot.RANGE_X > 1;
  return {
      .Owner = {.PlayersAbility = ability.ABILITY_ID},
      .Target = {.RangeX = fitted ? Grid.ToOptimizeRangeAmount(shot.RANGE_X) : shot.RANGE_X, .RangeY = shot.RANGE_Y},
      .Damage = {.DamageValue = ToRandomDamage(damage, Parameter.ItemCategory()),
                 .IgnoreParry = ability.ATTACK_IGNORE_PARRY,
                 .IgnoreGuard = ability.ATTACK_IGNORE_GUARD},
      .Effect = {shot.SHOOT_EFFECT_ID, shot.SHOOT_SOUND_ID, shot.ONDAMAGE_EFFECT_ID, shot.ONDAMAGE_SOUND_ID},
      .OnHit = {.AttackElement = ability.ONHIT_ATTACK_ELEMENT,
                .AttackWeapon = Parameter.ItemName(),
                .SuspendAfterTrigger = !ability.ONHIT_PENETRATE,
                .WideAttack = ability.ATTACK_WIDE_RANGE,
                .WindSlashSound = ability.ATTACK_WIND_SLASH_SOUND,
                .TargetPush = ability.ONHIT_TARGET_PUSH,
                .ForceFalterFrame = ability.ONHIT_FORCE_FALTER_FRAME,
                .GuardDamageRate = ability.ONHIT_GUARD_DAMAGE_RATE},
  };
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
