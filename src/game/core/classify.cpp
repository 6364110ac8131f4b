#include "classify.h"

#include <algorithm>

#include "engine/log.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/names/msg_board.h"
#include "game/names/players_ability.h"
#include "game/player/gifts/gift_row.h"
#include "kinds.h"

namespace game {

using player::RowOf;

namespace {

BoardText Find(MsgBoard board) {
  const auto found = std::ranges::find(Boards(), board, &BoardText::Board);
  if (found != Boards().end()) return *found;
  engine::LogError("NotFoundTipName = ", board);
  return {};
}

}  // namespace

// The name of an enemy begins with its kind.
bool IsBarricade(Enemy enemy) { return engine::NameOf(enemy).starts_with("BARRICADE_"); }
bool IsSlime(Enemy enemy) { return engine::NameOf(enemy).starts_with("SLIME_"); }
bool IsCoffer(Enemy enemy) { return engine::NameOf(enemy).starts_with("COFFER_"); }
bool IsKeeper(Enemy enemy) { return engine::NameOf(enemy).starts_with("BOSS_"); }

bool IsEquipment(ItemCategory category) { return category >= ItemCategory::SWORD && category <= ItemCategory::HAMMER; }
bool IsFood(ItemCategory category) {
  return category == ItemCategory::FOOD_STUFF || category == ItemCategory::FOOD_COOKED;
}
bool IsMaterial(ItemCategory category) { return category == ItemCategory::MATERIAL; }

bool IsLostByEating(Gift gift) { return !RowOf(gift).ToWeapon; }
bool IsLostByCooking(Gift gift) { return !RowOf(gift).ToDish; }
bool GoesToCrop(Gift gift) { return RowOf(gift).ToCrop; }
bool IsInheritedOnce(Gift gift) { return RowOf(gift).IsOnce; }
bool IsIndelible(Gift gift) { return gift == Gift::USAGI_LINK; }

bool IsPrimary(PlayersAbility ability) {
  return ability > PlayersAbility::NONE && ability <= PlayersAbility::PRIMARY_INDEX_END;
}

bool HasRecord(PlayersAbility ability) { return ability > PlayersAbility::PRIMARY_INDEX_END; }

bool IsArrow(ShootEffect effect) {
  return effect == ShootEffect::ARC_ARROW || effect == ShootEffect::FALL_ARROW ||
         effect == ShootEffect::STRAIGHT_ARROW || effect == ShootEffect::STORM_ARROW;
}

TextID TitleOf(MsgBoard board) { return Find(board).Title; }
TextID ContentOf(MsgBoard board) { return Find(board).Content; }

}  // namespace game
