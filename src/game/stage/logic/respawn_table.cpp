#include "respawn_table.h"

#include <algorithm>
#include <utility>

#include "engine/log.h"
#include "game/core/classify.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_stage.h"
#include "sprout.h"

namespace game::stage {

namespace {

constexpr int kMostSlays = 99;

}  // namespace

RespawnRow::RespawnRow(StageLogic& logic, int index) : logic_(logic), id_(index + 1) {
  grow_.OnEnd.To<&RespawnRow::OnGrown>(*this);
}

void RespawnRow::Load(Enemy enemy, Stage stage, int x, int y, ItemName dropItem) {
  OriginalEnemyName = enemy;
  OriginalStageName = stage;
  OriginalX = x;
  OriginalY = y;
  OriginalDropItemName = dropItem;
  IsAbsorbable = !IsBarricade(enemy) && !IsSlime(enemy) && !IsKeeper(enemy);
}

void RespawnRow::Load(int state, Stage stage, int x, int y) {
  const bool isNowhere = state == static_cast<int>(KillState::RESPAWN) && !logic_.Data.HasGround(stage, x, y);
  const bool known = state >= 0 && state <= static_cast<int>(KillState::LOCKED) && !isNowhere;
  state_ = known ? static_cast<KillState>(state) : KillState::INITIAL;
  now_ = state_ == KillState::RESPAWN ? Place{stage, x, y} : Place{};
}

Place RespawnRow::Now() const {
  return state_ == KillState::INITIAL ? Place{OriginalStageName, OriginalX, OriginalY} : now_;
}

Enemy RespawnRow::EnemyName() const {
  const bool alive = state_ == KillState::INITIAL || state_ == KillState::RESPAWN;
  return alive ? OriginalEnemyName : Enemy::NONE;
}

bool RespawnRow::Slay(bool droppedItem, bool respawnLock) {
  if (!respawnLock && (state_ == KillState::KILL || state_ == KillState::LOCKED)) return false;
  now_ = {};
  state_ = respawnLock ? KillState::LOCKED : droppedItem ? KillState::KILL : KillState::INITIAL;
  return true;
}

bool RespawnRow::Respawn(Stage respawnStage, Stage currentStage, int x, int y, float growTime) {
  if (state_ != KillState::KILL) return false;
  state_ = KillState::RESPAWN;
  now_ = {respawnStage, x, y};
  grow_.Stop();
  if (respawnStage == currentStage && growTime > 0) {
    logic_.OnGrow(x, y, growTime);
    grow_.Start(growTime);
  }
  return true;
}

void RespawnRow::Reset() {
  state_ = KillState::INITIAL;
  now_ = {};
}

void RespawnRow::OnGrown() {
  Sprout(logic_, {.EnemyName = logic_.Data.EnemyOf(EnemyName()).PLANT, .X = X(), .Y = Y(), .RespawnID = id_});
}

void RespawnTable::LoadAll() {
  if (std::exchange(initialized_, true)) return;
  for (const DataAsset_Stage& stage : logic_.Data.Stages) {
    for (const DataAsset_Field& field : stage.FIELD) LoadTable(stage.STAGE_ID, field);
  }
}

void RespawnTable::LoadTable(Stage stage, const DataAsset_Field& field) {
  for (const DataAsset_FieldEnemy& enemy : field.ENEMY) {
    RespawnRow* row = enemy.RESPAWN_ID <= kMostIDs ? Row(enemy.RESPAWN_ID) : nullptr;
    if (!row || row->OriginalEnemyName != Enemy::NONE) continue;
    row->Load(enemy.ID, stage, enemy.X, enemy.Y, logic_.Data.EnemyOf(enemy.ID).DROP_ITEM_ID);
  }
}

RespawnRow* RespawnTable::Row(int respawnID) {
  return respawnID > 0 && respawnID <= kMostIDs ? &Rows[respawnID - 1] : nullptr;
}

RespawnRow* RespawnTable::FindRow(int respawnID) {
  RespawnRow* row = Row(respawnID);
  return row && row->OriginalEnemyName != Enemy::NONE ? row : nullptr;
}

const RespawnRow* RespawnTable::FindRow(int respawnID) const {
  return const_cast<RespawnTable*>(this)->FindRow(respawnID);
}

bool RespawnTable::Slay(int respawnID, bool droppedItem, bool respawnLock) {
  RespawnRow* row = FindRow(respawnID);
  if (!row) return false;
  engine::LogInformation("Slayed Enemy ToRemoveRespawn = ", respawnID);
  row->Slay(droppedItem, respawnLock);
  slayCount_ = std::min(slayCount_ + 1, kMostSlays);
  return true;
}

bool RespawnTable::RespawnAtHome(int respawnID, Stage currentStage, float growTime) {
  const RespawnRow* row = FindRow(respawnID);
  return row && RespawnHere(respawnID, row->OriginalStageName, currentStage, row->OriginalX, row->OriginalY, growTime);
}

bool RespawnTable::RespawnHere(int respawnID, Stage respawnStage, Stage currentStage, int x, int y, float growTime) {
  RespawnRow* row = FindRow(respawnID);
  return row && row->Respawn(respawnStage, currentStage, x, y, growTime);
}

void RespawnTable::ResetAll() {
  for (RespawnRow& row : Rows) row.Reset();
}

void RespawnTable::StopAllGrowth() {
  for (RespawnRow& row : Rows) row.StopGrowth();
}

}  // namespace game::stage
