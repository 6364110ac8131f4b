#include "parameter.h"

#include <algorithm>
#include <span>

#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"

namespace game::enemy {

namespace {

void AddGifts(Parameters& table, std::span<const Gift> gifts) {
  for (const Gift gift : gifts) {
    if (gift == Gift::NONE) continue;
    const auto free = std::ranges::find(table.DropGifts, Gift::NONE);
    if (free != table.DropGifts.end()) *free = gift;
  }
}

}  // namespace

Parameters LoadParameters(Enemy enemyName, const GiftList& inherited, const DataRoot& data) {
  Parameters table{data.EnemyOf(enemyName)};
  table.ENEMY_TEXT = data.TextOf(table.ENEMY_NAME_TEXT_ID);
  table.IsKeeper = IsKeeper(enemyName);
  table.IsSlime = IsSlime(enemyName);
  table.IsBarricade = IsBarricade(enemyName);
  table.IsCoffer = IsCoffer(enemyName);
  table.IsSandbag = enemyName == Enemy::BARRICADE_SANDBUCK;
  const auto& rows = table.DROP_ENCHANT_TABLE;
  if (!rows.empty()) AddGifts(table, rows[static_cast<std::size_t>(engine::Random(static_cast<int>(rows.size())))]);
  AddGifts(table, inherited);
  return table;
}

}  // namespace game::enemy
