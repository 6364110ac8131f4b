#include "respawn_table.h"

#include <algorithm>
#include <string_view>
#include <utility>

#include "engine/log.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "logic_root.h"
#include "sprout.h"

namespace GameSystem::World2D::Stage::Logic::RespawnTable {

using ENUM::Enemy;

namespace {

constexpr int kMostSlays = 99;

}  // namespace

Enemy ToConvertedName(Enemy name) {
  static constexpr std::pair<std::string_view, Enemy> kPlants[] = {
      {"CLAYMORE_", Enemy::BARRICADE_MUGI_SINGLE},     {"LONG_SWORD_LV3_TYPE_ASH", Enemy::BARRICADE_NINJIN_DOUBLE},
      {"LONG_SWORD_", Enemy::BARRICADE_NINJIN_SINGLE}, {"LONG_LANCE_", Enemy::BARRICADE_TAKENOKO},
      {"GREAT_SWORD_", Enemy::BARRICADE_HAM_BARREL},   {"HALBERT_", Enemy::BARRICADE_HAM_BARREL},
      {"HAMMER_", Enemy::BARRICADE_TOMATO_SINGLE},     {"LOG_", Enemy::BARRICADE_MUSHROOM_RED_SINGLE},
      {"LARGE_SHIELD_", Enemy::BARRICADE_MUGI_SINGLE}, {"GREAT_SHIELD_", Enemy::BARRICADE_MUGI_SINGLE},
      {"HUNTER_BOW_", Enemy::BARRICADE_HEAL_HERB},     {"CROSS_BOW_", Enemy::BARRICADE_HEAL_HERB},
      {"LONG_BOW_", Enemy::BARRICADE_HEAL_HERB},       {"CATANA_", Enemy::BARRICADE_KOME_SINGLE},
      {"NINJA_SICKLE_", Enemy::BARRICADE_KOME_SINGLE}, {"HUNTER_KNIFE_", Enemy::BARRICADE_MUSHROOM_RED_SINGLE},
      {"PILE_", Enemy::BARRICADE_MUGI_SINGLE},         {"JAVELIN_", Enemy::BARRICADE_TAKENOKO}};
  if (ENUM::IS_BARRICADE(name)) return name;
  if (ENUM::IS_COFFER(name)) return Enemy::COFFER_EMPTY;
  if (ENUM::IS_SLIME(name)) return Enemy::BARRICADE_LEAF_GREEN;
  const auto* const plant = std::ranges::find_if(
      kPlants, [foe = engine::NameOf(name)](const auto& row) { return foe.starts_with(row.first); });
  return plant == std::end(kPlants) ? Enemy::BARRICADE_LEAF_GREEN : plant->second;
}

Table::Table(LogicRoot& logic, int index) : logic_(logic), id_(index + 1) {
  grow_.OnEnd.To<&Table::Event_Grown>(*this);
}

void Table::LoadFromStageObject(Enemy enemy, ENUM::Stage stage, int x, int y, ENUM::ItemName dropItem) {
  OriginalEnemyName = enemy;
  OriginalStageName = stage;
  OriginalX = x;
  OriginalY = y;
  OriginalDropItemName = dropItem;
  OriginalAvailableAbsorb = !ENUM::IS_BARRICADE(enemy) && !ENUM::IS_SLIME(enemy) && !ENUM::IS_BIG_BOSS(enemy);
}

void Table::LoadSaveData(int state, ENUM::Stage stage, int x, int y) {
  const bool isNowhere = state == static_cast<int>(KillState::RESPAWN) && !logic_.Data.HasGround(stage, x, y);
  const bool known = state >= 0 && state <= static_cast<int>(KillState::LOCKED) && !isNowhere;
  state_ = known ? static_cast<KillState>(state) : KillState::INITIAL;
  now_ = state_ == KillState::RESPAWN ? Place{stage, x, y} : Place{};
}

Place Table::Now() const {
  return state_ == KillState::INITIAL ? Place{OriginalStageName, OriginalX, OriginalY} : now_;
}

Enemy Table::EnemyName() const {
  const bool alive = state_ == KillState::INITIAL || state_ == KillState::RESPAWN;
  return alive ? OriginalEnemyName : Enemy::NONE;
}

bool Table::SetSlayAndDrop(bool dropedItem, bool respawnLock) {
  if (!respawnLock && (state_ == KillState::KILL || state_ == KillState::LOCKED)) return false;
  now_ = {};
  state_ = respawnLock ? KillState::LOCKED : dropedItem ? KillState::KILL : KillState::INITIAL;
  return true;
}

bool Table::SetRespawn(ENUM::Stage respawnStage, ENUM::Stage onStandStage, int x, int y, float growLeafTimeLength) {
  if (state_ != KillState::KILL) return false;
  state_ = KillState::RESPAWN;
  now_ = {respawnStage, x, y};
  grow_.Stop();
  if (respawnStage == onStandStage && growLeafTimeLength > 0) {
    logic_.OnGrow(x, y, growLeafTimeLength);
    grow_.Start(growLeafTimeLength);
  }
  return true;
}

void Table::SetInitialValue() {
  state_ = KillState::INITIAL;
  now_ = {};
}

void Table::Event_Grown() {
  Sprout(logic_, {.EnemyName = ToConvertedName(EnemyName()), .X = X(), .Y = Y(), .RespawnID = id_});
}

void RespawnTable::OneTimeInitialize() {
  if (std::exchange(initialized_, true)) return;
  for (const DataAsset_Stage& stage : logic_.Data.StageObjectList) {
    for (const DataAsset_Field& field : stage.FIELD) LoadTable(stage.STAGE_ID, field);
  }
}

void RespawnTable::LoadTable(ENUM::Stage stage, const DataAsset_Field& field) {
  for (const DataAsset_FieldEnemy& enemy : field.ENEMY) {
    Table* table = enemy.RESPAWN_ID <= kMostIDs ? Row(enemy.RESPAWN_ID) : nullptr;
    if (!table || table->OriginalEnemyName != Enemy::NONE) continue;
    table->LoadFromStageObject(enemy.ID, stage, enemy.X, enemy.Y, logic_.Data.GetEnemy(enemy.ID).DROP_ITEM_ID);
  }
}

Table* RespawnTable::Row(int respawnID) {
  return respawnID > 0 && respawnID <= kMostIDs ? &TableList[respawnID - 1] : nullptr;
}

Table* RespawnTable::FindTable(int respawnID) {
  Table* table = Row(respawnID);
  return table && table->OriginalEnemyName != Enemy::NONE ? table : nullptr;
}

const Table* RespawnTable::FindTable(int respawnID) const {
  return const_cast<RespawnTable*>(this)->FindTable(respawnID);
}

bool RespawnTable::SetSlayAndDrop(int respawnID, bool dropedItem, bool respawnLock) {
  Table* table = FindTable(respawnID);
  if (!table) return false;
  engine::LogInformation("Slayed Enemy ToRemoveRespawn = ", respawnID);
  table->SetSlayAndDrop(dropedItem, respawnLock);
  slayAndDropCount_ = std::min(slayAndDropCount_ + 1, kMostSlays);
  return true;
}

bool RespawnTable::ToRespawnOriginal(int respawnID, ENUM::Stage onStandStage, float growLeafTimeLength) {
  const Table* table = FindTable(respawnID);
  return table && ToRespawnUnique(respawnID, table->OriginalStageName, onStandStage, table->OriginalX, table->OriginalY,
                                  growLeafTimeLength);
}

bool RespawnTable::ToRespawnUnique(int respawnID, ENUM::Stage respawnStage, ENUM::Stage onStandStage, int x, int y,
                                   float growLeafTimeLength) {
  Table* table = FindTable(respawnID);
  return table && table->SetRespawn(respawnStage, onStandStage, x, y, growLeafTimeLength);
}

void RespawnTable::SetAllTableInitialValue() {
  for (Table& table : TableList) table.SetInitialValue();
}

void RespawnTable::SetDisableAllGrowLeaf() {
  for (Table& table : TableList) table.SetDisableGrowLeaf();
}

}  // namespace GameSystem::World2D::Stage::Logic::RespawnTable
