#include "extra_respawn_table.h"

#include <algorithm>

#include "logic_root.h"

namespace game::stage {

ExtraRespawnRow::ExtraRespawnRow(LogicRoot& logic, int) : logic_(logic) {
  grow_.OnEnd.To<&ExtraRespawnRow::OnGrown>(*this);
}

void ExtraRespawnRow::Respawn(const stage::Seed& seed, Stage stageName, float growLeafTimeLength) {
  Seed = seed;
  StageName = stageName;
  logic_.OnGrow(Seed.X, Seed.Y, growLeafTimeLength);
  grow_.Start(growLeafTimeLength);
}

void ExtraRespawnRow::Remove() {
  grow_.Stop();
  Seed = {};
  StageName = {};
}

void ExtraRespawnRow::OnGrown() { Sprout(logic_, stage::Seed(Seed)); }

Growth ExtraRespawnTable::Grow(const Seed& seed, Stage stageName, float growLeafTimeLength) {
  const auto table = std::ranges::find_if(TableList, &ExtraRespawnRow::Empty);
  if (table == TableList.end()) return Growth::FULL;
  if (growLeafTimeLength <= 0) return Growth::NO_TIME;
  table->Respawn(seed, stageName, growLeafTimeLength);
  return Growth::GROWING;
}

bool ExtraRespawnTable::Slay(Enemy enemyName, Stage stageName, int x, int y) {
  const auto table = std::ranges::find_if(TableList, [&](const ExtraRespawnRow& row) {
    return !row.Empty() && !row.GrowLeafActive() && row.Seed.EnemyName == enemyName && row.StageName == stageName &&
           row.Seed.X == x && row.Seed.Y == y;
  });
  if (table == TableList.end()) return false;
  table->Remove();
  return true;
}

void ExtraRespawnTable::Wither() {
  for (ExtraRespawnRow& table : TableList) table.Remove();
}

void ExtraRespawnTable::StopAllGrowth() {
  for (ExtraRespawnRow& table : TableList) table.StopGrowth();
}

}  // namespace game::stage
