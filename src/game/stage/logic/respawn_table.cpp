#include "respawn_table.h"

#include "engine/log.h"
#include "game/core/classify.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/names/enemy.h"
#include "sprout.h"
#include "stage_settings.h"

namespace game::stage {

RespawnRow::RespawnRow(StageLogic& logic, int index) : logic_(logic), id_(index + 1) {
  grow_.OnEnd.To<&RespawnRow::OnGrown>(*this);
}

void RespawnRow::Load(Enemy enemy, Stage stage, int x, int y, ItemName dropItem) {
  OriginalEnemyName = enemy;
  OriginalStageName = stage;
  OriginalX = x;
  OriginalY = y;
  OriginalDropItemName = dropItem;
  // A weapon that rots gives back the weapons that it had eaten, but neither crops nor what slimes and keepers left.
  IsAbsorbable = !IsBarricade(enemy) && !IsSlime(enemy) && !IsKeeper(enemy);
}

void RespawnRow::Load(int state, Stage stage, int x, int y) {
  const bool isNowhere = state == static_cast<int>(KillState::RESPAWN) && !logic_.Data.HasGround(stage, x, y);
  const bool isSound = state >= 0 && state <= static_cast<int>(KillState::LOCKED) && !isNowhere;
  state_ = isSound ? static_cast<KillState>(state) : KillState::INITIAL;
  now_ = state_ == KillState::RESPAWN ? Place{stage, x, y} : Place{};
}

Place RespawnRow::Now() const {
  return state_ == KillState::INITIAL ? Place{OriginalStageName, OriginalX, OriginalY} : now_;
}

Enemy RespawnRow::EnemyName() const {
  const bool alive = state_ == KillState::INITIAL || state_ == KillState::RESPAWN;
  return alive ? OriginalEnemyName : Enemy::NONE;
}

void RespawnRow::Slay(bool droppedItem, bool respawnLock) {
  if (!respawnLock && (state_ == KillState::KILL || state_ == KillState::LOCKED)) return;
  now_ = {};
  state_ = respawnLock ? KillState::LOCKED : droppedItem ? KillState::KILL : KillState::INITIAL;
}

void RespawnRow::Respawn(Stage stage, int x, int y, float growTime) {
  if (state_ != KillState::KILL) return;
  state_ = KillState::RESPAWN;
  now_ = {stage, x, y};
  if (stage == logic_.Settings.Loaded.Now && growTime > 0) {
    logic_.OnGrow(x, y, growTime);
    grow_.Start(growTime);
  }
}

/// Before the player's eyes a plant comes up in place of the enemy. At the next visit it is the enemy itself.
void RespawnRow::OnGrown() {
  Sprout(logic_, {.EnemyName = logic_.Data.EnemyOf(EnemyName()).PLANT, .X = X(), .Y = Y(), .RespawnID = id_});
}

void RespawnTable::LoadAll() {
  for (const DataAsset_Stage& stage : logic_.Data.Stages) {
    for (const DataAsset_FieldEnemy& enemy : stage.FIELD.ENEMY) {
      RespawnRow* row = Row(enemy.RESPAWN_ID);
      if (!row || row->OriginalEnemyName != Enemy::NONE) continue;  // of two with one identifier, only the first lives
      row->Load(enemy.ID, stage.STAGE_ID, enemy.X, enemy.Y, logic_.Data.EnemyOf(enemy.ID).DROP_ITEM_ID);
    }
  }
}

RespawnRow* RespawnTable::Row(int respawnID) {
  return respawnID > 0 && respawnID <= kMostIDs ? &Rows[respawnID - 1] : nullptr;
}

RespawnRow* RespawnTable::FindRow(int respawnID) {
  RespawnRow* row = Row(respawnID);
  return row && row->OriginalEnemyName != Enemy::NONE ? row : nullptr;
}

void RespawnTable::Slay(int respawnID, bool droppedItem, bool respawnLock) {
  RespawnRow* row = FindRow(respawnID);
  if (!row) return;
  engine::LogInformation("Slayed Enemy ToRemoveRespawn = ", respawnID);
  row->Slay(droppedItem, respawnLock);
  hasSlain_ = true;
}

void RespawnTable::RespawnAtHome(int respawnID, float growTime) {
  RespawnRow* row = FindRow(respawnID);
  if (row) row->Respawn(row->OriginalStageName, row->OriginalX, row->OriginalY, growTime);
}

void RespawnTable::RespawnHere(int respawnID, int x, int y, float growTime) {
  if (RespawnRow* row = FindRow(respawnID)) row->Respawn(logic_.Settings.Loaded.Now, x, y, growTime);
}

void RespawnTable::ResetAll() {
  for (RespawnRow& row : Rows) row.Reset();
}

void RespawnTable::StopAllGrowth() {
  for (RespawnRow& row : Rows) row.StopGrowth();
}

}  // namespace game::stage
