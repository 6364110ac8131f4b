#include "waiting_enemies.h"

#include <algorithm>

#include "engine/log.h"
#include "extra_respawn_table.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_stage.h"
#include "respawn_table.h"

namespace game::stage {

void WaitingEnemies::Load(Stage stage, const DataAsset_Field& field) {
  Enemies.clear();
  for (const auto& row : logic_.RespawnTable.Rows) {
    if (row.EnemyName() == Enemy::NONE || row.StageName() != stage) continue;
    Add({.EnemyName = row.EnemyName(), .X = row.X(), .Y = row.Y(), .RespawnID = row.RespawnID()});
  }
  for (const auto& row : logic_.ExtraRespawnTable.Rows) {
    if (row.IsEmpty() || row.StageName != stage) continue;
    Add({.EnemyName = row.Seed.EnemyName, .X = row.Seed.X, .Y = row.Seed.Y, .GrewHere = true});
  }
  for (const DataAsset_FieldEnemy& enemy : field.ENEMY) {
    if (enemy.RESPAWN_ID > 0) continue;  // the respawn table stands for it
    Add({.EnemyName = enemy.ID,
         .X = enemy.X,
         .Y = enemy.Y,
         .AwakeWaitFrames = std::max(enemy.AWAKE_WAIT, 0),
         .RespawnID = enemy.RESPAWN_ID});
  }
  if (EnemyCount() <= kMostEnemies) return;
  engine::LogError("OverCountLength");
  Enemies.resize(kMostEnemies);
}

void WaitingEnemies::Add(WaitingEnemy enemy) {
  if (!enemy.Exists() || enemy.EnemyName == Enemy::NONE) return;
  enemy.MaxHP = logic_.Data.EnemyOf(enemy.EnemyName).HP;
  Enemies.push_back(enemy);
}

}  // namespace game::stage
