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
    const auto free = std::ranges::find(table.DropEnchants, ENUM::Enchant::NONE);
    if (free != table.DropEnchants.end()) *free = enchant;
  }
}

}  // namespace

Table Load(ENUM::Enemy enemyName, const GenericUtility::ItemData::Enchants& inheritEnchants,
           const DataAsset::Root& data) {
  Table table{data.EnemyOf(enemyName)};
  table.ENEMY_TEXT = data.TextOf(table.ENEMY_NAME_TEXT_ID);
  table.IsBigBoss = ENUM::IsBigBoss(enemyName);
  table.IsMidBoss = ENUM::IsMidBoss(enemyName);
  table.IsSlime = ENUM::IsSlime(enemyName);
  table.IsBarricade = ENUM::IsBarricade(enemyName);
  table.IsCoffer = ENUM::IsCoffer(enemyName);
  table.IsSandbag = enemyName == ENUM::Enemy::BARRICADE_SANDBUCK;
  table.IsSooty = ENUM::IsSootyMonster(enemyName);
  const auto& rows = table.DROP_ENCHANT_TABLE;
  if (!rows.empty()) AddEnchants(table, rows[static_cast<std::size_t>(engine::Random(static_cast<int>(rows.size())))]);
  AddEnchants(table, inheritEnchants);
  return table;
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Logic::Parameter
