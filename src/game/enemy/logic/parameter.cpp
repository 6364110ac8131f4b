#include "parameter.h"

#include <algorithm>
#include <span>

#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/names/enchant.h"
#include "game/names/enemy.h"

namespace game::enemy {

namespace {

void AddEnchants(Parameters& table, std::span<const Enchant> enchants) {
  for (const Enchant enchant : enchants) {
    if (enchant == Enchant::NONE) continue;
    const auto free = std::ranges::find(table.DropEnchants, Enchant::NONE);
    if (free != table.DropEnchants.end()) *free = enchant;
  }
}

}  // namespace

Parameters LoadParameters(Enemy enemyName, const ItemData::Enchants& inherited, const DataRoot& data) {
  Parameters table{data.EnemyOf(enemyName)};
  table.ENEMY_TEXT = data.TextOf(table.ENEMY_NAME_TEXT_ID);
  table.IsBigBoss = IsBigBoss(enemyName);
  table.IsSlime = IsSlime(enemyName);
  table.IsBarricade = IsBarricade(enemyName);
  table.IsCoffer = IsCoffer(enemyName);
  table.IsSandbag = enemyName == Enemy::BARRICADE_SANDBUCK;
  const auto& rows = table.DROP_ENCHANT_TABLE;
  if (!rows.empty()) AddEnchants(table, rows[static_cast<std::size_t>(engine::Random(static_cast<int>(rows.size())))]);
  AddEnchants(table, inherited);
  return table;
}

}  // namespace game::enemy
