#include "waiting_enemies.h"

#include "extra_respawn_table.h"
#include "game/core/data_asset_stage.h"
#include "game/names/enemy.h"
#include "respawn_table.h"

namespace game::stage {

void WaitingEnemies::Load(Stage stage, const DataAsset_Field& field) {
  enemies_.clear();
  for (const auto& row : logic_.RespawnTable.Rows) {
    if (row.EnemyName() == Enemy::NONE || row.StageName() != stage) continue;  // without a name, it is dead
    enemies_.push_back({.EnemyName = row.EnemyName(), .X = row.X(), .Y = row.Y(), .RespawnID = row.RespawnID()});
  }
  // They wither when the player leaves the stage, unless he warps. When he comes back, they have all their HP, but not
  // the gifts of their items.
  for (const auto& row : logic_.ExtraRespawnTable.Rows) {
    if (row.IsEmpty() || row.StageName != stage) continue;
    enemies_.push_back({.EnemyName = row.Seed.EnemyName, .X = row.Seed.X, .Y = row.Seed.Y, .GrewHere = true});
  }
  for (const DataAsset_FieldEnemy& enemy : field.ENEMY) {
    if (enemy.RESPAWN_ID > 0) continue;  // it has a row in the respawn table
    enemies_.push_back({.EnemyName = enemy.ID, .X = enemy.X, .Y = enemy.Y, .AwakeWaitFrames = enemy.AWAKE_WAIT});
  }
}

}  // namespace game::stage
