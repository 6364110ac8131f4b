#include "extra_respawn_table.h"

#include <algorithm>

#include "logic_root.h"

namespace GameSystem::World2D::Stage::Logic::ExtraRespawnTable {

Table::Table(LogicRoot& logic, int) : logic_(logic) { grow_.OnEnd.To<&Table::OnGrown>(*this); }

void Table::Respawn(const Logic::Seed& seed, ENUM::Stage stageName, float growLeafTimeLength) {
  Seed = seed;
  StageName = stageName;
  logic_.OnGrow(Seed.X, Seed.Y, growLeafTimeLength);
  grow_.Start(growLeafTimeLength);
}

void Table::Remove() {
  grow_.Stop();
  Seed = {};
  StageName = {};
}

void Table::OnGrown() { Sprout(logic_, Logic::Seed(Seed)); }

Growth ExtraRespawnTable::Grow(const Seed& seed, ENUM::Stage stageName, float growLeafTimeLength) {
  const auto table = std::ranges::find_if(TableList, &Table::Empty);
  if (table == TableList.end()) return Growth::FULL;
  if (growLeafTimeLength <= 0) return Growth::NO_TIME;
  table->Respawn(seed, stageName, growLeafTimeLength);
  return Growth::GROWING;
}

bool ExtraRespawnTable::Slay(ENUM::Enemy enemyName, ENUM::Stage stageName, int x, int y) {
  const auto table = std::ranges::find_if(TableList, [&](const Table& row) {
    return !row.Empty() && !row.GrowLeafActive() && row.Seed.EnemyName == enemyName && row.StageName == stageName &&
           row.Seed.X == x && row.Seed.Y == y;
  });
  if (table == TableList.end()) return false;
  table->Remove();
  return true;
}

void ExtraRespawnTable::Wither() {
  for (Table& table : TableList) table.Remove();
}

void ExtraRespawnTable::StopAllGrowth() {
  for (Table& table : TableList) table.StopGrowth();
}

}  // namespace GameSystem::World2D::Stage::Logic::ExtraRespawnTable
