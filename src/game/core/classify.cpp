#include "classify.h"

#include <algorithm>

#include "engine/log.h"
#include "game/player/enchant/gift_row.h"
#include "kinds.h"

namespace ENUM {

namespace {

namespace Gifts = GameSystem::World2D::PhantomObject::Player::Model::Enchant;

template <class E>
bool Between(E value, E first, E last) {
  return value >= first && value <= last;
}

template <class E>
bool OneOf(E value, std::initializer_list<E> of) {
  return std::ranges::find(of, value) != of.end();
}

const Gifts::GiftRow& RowOf(Enchant gift) {
  static const Gifts::GiftRow kPlain;
  const Gifts::GiftRow* const row = Gifts::FindRow(gift);
  return row ? *row : kPlain;
}

DataAsset::BoardText Find(MsgBoard board) {
  const auto found = std::ranges::find(DataAsset::Boards(), board, &DataAsset::BoardText::Board);
  if (found != DataAsset::Boards().end()) return *found;
  engine::LogError("NotFoundTipName = ", board);
  return {};
}

}  // namespace

// What a foe is, its name begins with.
bool IS_BARRICADE(Enemy enemy) { return engine::NameOf(enemy).starts_with("BARRICADE_"); }
bool IS_SLIME(Enemy enemy) { return engine::NameOf(enemy).starts_with("SLIME_"); }
bool IS_COFFER(Enemy enemy) { return engine::NameOf(enemy).starts_with("COFFER_"); }
bool IS_BIG_BOSS(Enemy enemy) { return engine::NameOf(enemy).starts_with("BOSS_"); }

bool IS_MID_BOSS(Enemy enemy) {
  using enum Enemy;
  return OneOf(enemy, {CLAYMORE_LV3_TYPE_FOUR_KNIGHT, LONG_SWORD_LV3_TYPE_ASH, GREAT_SWORD_LV3_TYPE_FOUR_KNIGHT,
                       JAVELIN_LV3_TYPE_SHARK, HALBERT_LV3_TYPE_FOUR_KNIGHT, LOG_LV3_TYPE_BIG, LONG_BOW_LV3_TYPE_FALL,
                       LONG_BOW_LV3_TYPE_RAPID});
}

bool IS_SOOTY_MONSTER(Enemy enemy) {
  using enum Enemy;
  return !IS_BARRICADE(enemy) && !IS_COFFER(enemy) &&
         !OneOf(enemy, {SLIME_WHITE_LINK, SLIME_WHITE_DONTMOVE, BOSS_ASHDRIFT_CLAYMORE});
}

bool IS_SLAY_TO_LOCK_ENEMY(Enemy enemy) {
  using enum Enemy;
  return engine::NameOf(enemy).starts_with("BARRICADE_MONUMENT_") || engine::NameOf(enemy).starts_with("IMITATION_") ||
         OneOf(enemy, {SLIME_WHITE_LINK, SLIME_WHITE_DONTMOVE}) ||
         (IS_BIG_BOSS(enemy) &&
          !OneOf(enemy, {BOSS_SHELL_FLAME, BOSS_SHADOW_ARCHER_DARK, BOSS_SHADOW_ARCHER_VOID, BOSS_BIG_ROCK}));
}

ItemCategory TO_CATEGORY(ItemName item) {
  if (item == ItemName::NONE) return ItemCategory::NONE;
  if (const DataAsset::ItemKind* found = DataAsset::FindKind(item)) return found->Category;
  engine::LogError("NotFound ItemName = ", item);
  return ItemCategory::NONE;
}

int TO_NUTRIENT_VALUE(ItemName item) {
  if (const DataAsset::ItemKind* found = DataAsset::FindKind(item)) return found->Soil;
  engine::LogError("NoSettingNutrient = 0 ", item);
  return 0;
}

bool IS_EQUIPMENT(ItemCategory category) { return Between(category, ItemCategory::SWORD, ItemCategory::HAMMER); }
bool IS_FOOD(ItemCategory category) {
  return category == ItemCategory::FOOD_STUFF || category == ItemCategory::FOOD_COOKED;
}
bool IS_MATERIAL(ItemCategory category) { return category == ItemCategory::MATERIAL; }

bool CANT_EAT_INHERIT(Enchant enchant) { return !RowOf(enchant).ToWeapon; }
bool CANT_COOK_INHERIT(Enchant enchant) { return !RowOf(enchant).ToDish; }
bool CAN_HARVEST_INHERIT(Enchant enchant) { return RowOf(enchant).ToCrop; }
bool INHERIT_ONCE(Enchant enchant) { return RowOf(enchant).IsOnce; }
bool CANT_WASH(Enchant enchant) { return enchant == Enchant::USAGI_LINK; }

bool IS_PRIMARY(PlayersAbility ability) {
  return ability > PlayersAbility::NONE && ability <= PlayersAbility::PRIMARY_INDEX_END;
}

bool IS_ARROW(ShootEffect effect) {
  return effect == ShootEffect::ARC_ARROW || effect == ShootEffect::FALL_ARROW ||
         effect == ShootEffect::STRAIGHT_ARROW || effect == ShootEffect::STORM_ARROW;
}

bool IS_TRAP_SAME_KIND(Trap trapA, Trap trapB) {
  using enum Trap;
  for (const auto& [first, last] : {std::pair{NEEDLE, NEEDLE},
                                    {BEAR_TRAP, BEAR_TRAP},
                                    {MAGMA_FINITE, MAGMA_FEVER},
                                    {ROLLING_ROCK_LEFT, ROLLING_ROCK_RIGHT}}) {
    if (Between(trapA, first, last)) return Between(trapB, first, last);
  }
  return false;
}

TextID MSG_BOARD_TO_TITLE_TEXT(MsgBoard board) { return Find(board).Title; }
TextID MSG_BOARD_TO_CONTENT_TEXT(MsgBoard board) { return Find(board).Content; }

}  // namespace ENUM
