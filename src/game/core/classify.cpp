#include "classify.h"

#include <algorithm>

#include "engine/log.h"
#include "game/player/enchant/gift_row.h"
#include "kinds.h"

namespace game {

namespace {

template <class E>
bool Between(E value, E first, E last) {
  return value >= first && value <= last;
}

template <class E>
bool OneOf(E value, std::initializer_list<E> of) {
  return std::ranges::find(of, value) != of.end();
}

const player::GiftRow& RowOf(Enchant gift) {
  static const player::GiftRow kPlain;
  const player::GiftRow* const row = player::FindGiftRow(gift);
  return row ? *row : kPlain;
}

BoardText Find(MsgBoard board) {
  const auto found = std::ranges::find(Boards(), board, &BoardText::Board);
  if (found != Boards().end()) return *found;
  engine::LogError("NotFoundTipName = ", board);
  return {};
}

}  // namespace

// What a foe is, its name begins with.
bool IsBarricade(Enemy enemy) { return engine::NameOf(enemy).starts_with("BARRICADE_"); }
bool IsSlime(Enemy enemy) { return engine::NameOf(enemy).starts_with("SLIME_"); }
bool IsCoffer(Enemy enemy) { return engine::NameOf(enemy).starts_with("COFFER_"); }
bool IsBigBoss(Enemy enemy) { return engine::NameOf(enemy).starts_with("BOSS_"); }

bool IsMidBoss(Enemy enemy) {
  using enum Enemy;
  return OneOf(enemy, {CLAYMORE_LV3_TYPE_FOUR_KNIGHT, LONG_SWORD_LV3_TYPE_ASH, GREAT_SWORD_LV3_TYPE_FOUR_KNIGHT,
                       JAVELIN_LV3_TYPE_SHARK, HALBERT_LV3_TYPE_FOUR_KNIGHT, LOG_LV3_TYPE_BIG, LONG_BOW_LV3_TYPE_FALL,
                       LONG_BOW_LV3_TYPE_RAPID});
}

bool IsSootyMonster(Enemy enemy) {
  using enum Enemy;
  return !IsBarricade(enemy) && !IsCoffer(enemy) &&
         !OneOf(enemy, {SLIME_WHITE_LINK, SLIME_WHITE_DONTMOVE, BOSS_ASHDRIFT_CLAYMORE});
}

bool StaysSlain(Enemy enemy) {
  using enum Enemy;
  return engine::NameOf(enemy).starts_with("BARRICADE_MONUMENT_") || engine::NameOf(enemy).starts_with("IMITATION_") ||
         OneOf(enemy, {SLIME_WHITE_LINK, SLIME_WHITE_DONTMOVE}) ||
         (IsBigBoss(enemy) &&
          !OneOf(enemy, {BOSS_SHELL_FLAME, BOSS_SHADOW_ARCHER_DARK, BOSS_SHADOW_ARCHER_VOID, BOSS_BIG_ROCK}));
}

ItemCategory CategoryOf(ItemName item) {
  if (item == ItemName::NONE) return ItemCategory::NONE;
  if (const ItemKind* found = FindKind(item)) return found->Category;
  engine::LogError("NotFound ItemName = ", item);
  return ItemCategory::NONE;
}

int NutrientOf(ItemName item) {
  if (const ItemKind* found = FindKind(item)) return found->Soil;
  engine::LogError("NoSettingNutrient = 0 ", item);
  return 0;
}

bool IsEquipment(ItemCategory category) { return Between(category, ItemCategory::SWORD, ItemCategory::HAMMER); }
bool IsFood(ItemCategory category) {
  return category == ItemCategory::FOOD_STUFF || category == ItemCategory::FOOD_COOKED;
}
bool IsMaterial(ItemCategory category) { return category == ItemCategory::MATERIAL; }

bool IsLostByEating(Enchant enchant) { return !RowOf(enchant).ToWeapon; }
bool IsLostByCooking(Enchant enchant) { return !RowOf(enchant).ToDish; }
bool GoesToCrop(Enchant enchant) { return RowOf(enchant).ToCrop; }
bool IsInheritedOnce(Enchant enchant) { return RowOf(enchant).IsOnce; }
bool IsIndelible(Enchant enchant) { return enchant == Enchant::USAGI_LINK; }

bool IsPrimary(PlayersAbility ability) {
  return ability > PlayersAbility::NONE && ability <= PlayersAbility::PRIMARY_INDEX_END;
}

bool IsArrow(ShootEffect effect) {
  return effect == ShootEffect::ARC_ARROW || effect == ShootEffect::FALL_ARROW ||
         effect == ShootEffect::STRAIGHT_ARROW || effect == ShootEffect::STORM_ARROW;
}

bool IsSameKind(Trap trapA, Trap trapB) {
  using enum Trap;
  for (const auto& [first, last] : {std::pair{NEEDLE, NEEDLE},
                                    {BEAR_TRAP, BEAR_TRAP},
                                    {MAGMA_FINITE, MAGMA_FEVER},
                                    {ROLLING_ROCK_LEFT, ROLLING_ROCK_RIGHT}}) {
    if (Between(trapA, first, last)) return Between(trapB, first, last);
  }
  return false;
}

TextID TitleOf(MsgBoard board) { return Find(board).Title; }
TextID ContentOf(MsgBoard board) { return Find(board).Content; }

}  // namespace game
