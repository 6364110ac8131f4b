#include "parameter.h"

#include <algorithm>
#include <span>

#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Logic::Parameter {

namespace {

void AddEnchants(Table& table, std::span<const ENUM::Enchant> enchants) {
  for (const ENUM::Enchant enchant : enchants) {
    if (enchant == ENUM::Enchant::NONE) continue;
    const auto free = std::ranges::find(table.DROP_INT_ENCHANTS, ENUM::Enchant::NONE);
    if (free != table.DROP_INT_ENCHANTS.end()) *free = enchant;
  }
}

}  // namespace

Table Load(ENUM::Enemy enemyName, const GenericUtility::ItemData::Enchants& inheritEnchants,
           const DataAsset::Root& data) {
  Table table{data.GetEnemy(enemyName)};
  table.ENEMY_TEXT = data.GetTextTag(table.ENEMY_NAME_TEXT_ID);
  table.IS_BIG_BOSS = ENUM::IS_BIG_BOSS(enemyName);
  table.IS_MID_BOSS = ENUM::IS_MID_BOSS(enemyName);
  table.IS_SLIME = ENUM::IS_SLIME(enemyName);
  table.IS_BARRICADE = ENUM::IS_BARRICADE(enemyName);
  table.IS_COFFER = ENUM::IS_COFFER(enemyName);
  table.IS_SANDBAG = enemyName == ENUM::Enemy::BARRICADE_SANDBUCK;
  table.IS_SOOTY = ENUM::IS_SOOTY_MONSTER(enemyName);
  const auto& rows = table.DROP_ENCHANT_TABLE;
  if (!rows.empty()) AddEnchants(table, rows[static_cast<std::size_t>(engine::Random(static_cast<int>(rows.size())))]);
  AddEnchants(table, inheritEnchants);
  return table;
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Logic::Parameter
