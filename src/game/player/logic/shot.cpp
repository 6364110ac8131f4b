#include "shot.h"

#include <algorithm>
#include <array>

#include "action.h"
#include "engine/learnt_names.h"
#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/enemy/enemy_list.h"
#include "game/names/combat.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "grid.h"
#include "guard.h"
#include "parameter.h"
#include "player_parts.h"

namespace game::player {

using engine::Percent;

namespace {

constexpr float kBashFreeze = 6;  // seconds before the guard recovers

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

int RandomDamage(int damage, ItemCategory category) {
  const int spread = Percent(SpreadPercent(category), damage);
  return spread > 0 ? damage - spread + engine::Random(2 * spread) : damage;
}

/// What the guard adds to the damage of a bash with the shield. Its first shot spends the guard down to 1.
int ConsumeShieldBash(PlayerParts& player) {
  auto& gift = player.Gifts;
  const int guard = player.Guard.Amount();
  if (gift.ShieldBash.Level() == 0 || guard <= 1) return 0;
  const int charged = guard + Percent(gift.ChargeGuard.Percent(), guard);
  player.Guard.ConsumeBash(kBashFreeze, player.Parameter.GuardRecoveryTime());
  gift.ChargeGuard.Consume();
  return Percent(gift.ShieldBash.Value(), charged);
}

int DamageOf(PlayerParts& player, const DataAsset_PlayersAbility& ability, const DataAsset_Shot& shot) {
  const int bash = ability.CATEGORIZE_SHIELD_BASH ? ConsumeShieldBash(player) : 0;
  int damage = Percent(player.Parameter.AttackPercent(ability), shot.VALUE);
  if (shot.VALUE > 0) damage = std::max(damage, 1);
  if (damage > 0) damage += bash;
  return RandomDamage(damage, player.Parameter.Weapon().ITEM_CATEGORY);
}

/// How many times the damage trees, rocks and `IS_MIMI` (most slimes and keepers) take. A hunter's cap
/// (`HUNTER_MUSHROOM`) helps to fell trees, too.
void ImportSpecialRates(const PlayerParts& player, Bullet& bullet) {
  using enum Gift;
  const auto& item = player.Inventory.InHand().ItemData;
  const DataAsset_Player& weapon = player.Parameter.Weapon();
  bullet.Damage.TreeDamageRate = weapon.TREE_DAMAGE_RATE + item.LevelOf(TREE_KILL) + item.LevelOf(HUNTER_MUSHROOM);
  bullet.Damage.RockDamageRate = weapon.ROCK_DAMAGE_RATE + item.LevelOf(ROCK_KILL);
  bullet.Damage.MimiDamageRate = 1 + weapon.IS_SHELL + item.LevelOf(BOSS_KILL);
}

/// The poison and the sleep that the weapon's gifts give to the shot. A shot from afar carries three times as much.
/// A higher level of poison only harms more, one of sleep also works sooner.
void ImportDebuff(const PlayerParts& player, bool isRanged, Bullet& bullet) {
  const auto& poison = player.Gifts.Of(Gift::POISON);
  const auto& sleep = player.Gifts.Of(Gift::SLEEP);
  const int share = isRanged ? 3 : 1;
  bullet.Debuff.PoisonTotalDamage = poison.Value();
  if (poison.Level() > 0) bullet.Debuff.PoisonStore = share;
  if (sleep.Level() == 0) return;
  bullet.Debuff.SleepDamagePercent = sleep.Percent();
  bullet.Debuff.SleepStore = share * sleep.Level();
}

}  // namespace

int FrameAtSpeed(int frame, int percent) {
  if (percent == 100) return frame;
  return std::max(1, engine::Nearest(static_cast<float>(frame) / (static_cast<float>(percent) / 100)));
}

Bullet BulletOf(PlayerParts& player, const DataAsset_PlayersAbility& ability, const DataAsset_Shot& shot) {
  const int speed = player.Action.AttackSpeedPercent();
  const int trigger = FrameAtSpeed(shot.TRIGGER_FRAME, speed);
  const bool fitted = ability.ATTACK_OPTIMIZE_RANGE_X && shot.RANGE_X > 1;
  const bool isRanged = ability.ONHIT_ATTACK_ELEMENT == AttackElement::RANGED;
  Bullet bullet{
      .Owner = {.PlayersAbility = ability.ABILITY_ID},
      .Target = {.RangeX = fitted ? player.Grid.RangeToFoe(shot.RANGE_X) : shot.RANGE_X,
                 .RangeY = shot.RANGE_Y,
                 .TriggerFrame = trigger,
                 .LandingFrame = std::max(FrameAtSpeed(shot.LANDING_FRAME, speed), trigger + 1)},
      .Damage = {.DamageValue = DamageOf(player, ability, shot),
                 .TwinBladePercent = player.Gifts.TwinBladePercent(),
                 .IgnoreParry = ability.ATTACK_IGNORE_PARRY,
                 .IgnoreGuard = ability.ATTACK_IGNORE_GUARD,
                 .IgnoreRepel = ability.ONHIT_IGNORE_REPEL},
      .Effect = {shot.SHOOT_EFFECT_ID, shot.SHOOT_SOUND_ID, shot.ONDAMAGE_EFFECT_ID, shot.ONDAMAGE_SOUND_ID},
      .OnHit = {.AttackElement = ability.ONHIT_ATTACK_ELEMENT,
                .AttackWeapon = player.Parameter.ItemName(),
                .SuspendAfterTrigger = !ability.ONHIT_PENETRATE,
                .WideAttack = ability.ATTACK_WIDE_RANGE,
                .WindSlashSound = ability.ATTACK_WIND_SLASH_SOUND,
                .TargetPush = ability.ONHIT_TARGET_PUSH,
                .TargetPull = ability.ONHIT_TARGET_NINJA_HOOK,
                .TargetShake = ability.ONHIT_TARGET_SHAKE,
                .TrapRemove = ability.ONHIT_TRAP_REMOVE,
                .PermitCombo = !ability.DELAY_START_COMBO,
                .HarvestSlash = ability.ONHIT_HARVEST_SLASH,
                .IsBladeWalkSlash = ability.CATEGORIZE_BLADE_WALK_SLASH,
                .IsWithoutGifts = ability.CATEGORIZE_UNAFFECT_ATTACK_ENCHANT,
                .StunFrames = ability.ONHIT_FORCE_FALTER_FRAME,
                .HitStopFrame = ability.ONHIT_HIT_STOP_FRAME,
                .GuardDamageRate = ability.ONHIT_GUARD_DAMAGE_RATE,
                .RecastShortAbility = ability.ONHIT_RECAST_SHORT_ABILITY,
                .RecastShortFrame = ability.ONHIT_RECAST_SHORT_FRAME,
                .WrestleFrame = ability.ONHIT_WRESTLE_FRAME,
                .WrestleAnimator = ability.ONHIT_WRESTLE_ANIMATOR},
  };
  ImportSpecialRates(player, bullet);
  ImportDebuff(player, isRanged, bullet);
  return bullet;
}

bool LacksArrow(const PlayerParts& player, const DataAsset_PlayersAbility& ability) {
  constexpr std::array kPreparing{engine::Named<PlayersAbility>("CrossBow_Reload"),
                                  engine::Named<PlayersAbility>("LongBow_ArrowRainModeON")};
  return (std::ranges::count(kPreparing, ability.ABILITY_ID) > 0 ||
          std::ranges::any_of(ability.SHOT, IsArrow, &DataAsset_Shot::SHOOT_EFFECT_ID)) &&
         !player.Inventory.Has(ItemName::ARROW);
}

int ReachOf(const DataAsset_PlayersAbility& ability) {
  int reach = 0;
  for (const DataAsset_Shot& shot : ability.SHOT) reach = std::max(reach, shot.RANGE_X);
  return ability.ATTACK_MOVE_GRID_VALUE + reach;
}

bool HasFoeInReach(const PlayerParts& player, const DataAsset_PlayersAbility& ability) {
  for (int ahead = ReachOf(ability); ahead > 0; --ahead) {
    if (player.Enemies.IndexAt(player.Grid.TargetX() + ahead, player.Grid.Y()) >= 0) return true;
  }
  return false;
}

bool IsBlow(const DataAsset_PlayersAbility& ability) {
  const auto flies = [](ShootEffect effect) { return effect != ShootEffect{}; };
  const auto harms = [](int damage) { return damage > 0; };  // else it only raises a guard
  return std::ranges::none_of(ability.SHOT, flies, &DataAsset_Shot::SHOOT_EFFECT_ID) &&
         std::ranges::any_of(ability.SHOT, harms, &DataAsset_Shot::VALUE);
}

bool FallsShort(const PlayerParts& player, const DataAsset_PlayersAbility& ability) {
  return IsBlow(ability) && !HasFoeInReach(player, ability);
}

}  // namespace game::player
