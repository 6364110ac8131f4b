#include "extra_respawn_table.h"

#include <algorithm>

#include "stage_logic.h"

namespace game::stage {

ExtraRespawnRow::ExtraRespawnRow(StageLogic& logic, int) : logic_(logic) {
  grow_.OnEnd.To<&ExtraRespawnRow::OnGrown>(*this);
}

void ExtraRespawnRow::Respawn(const stage::Seed& seed, Stage stageName, float growTime) {
  Seed = seed;
  StageName = stageName;
  logic_.OnGrow(Seed.X, Seed.Y, growTime);
  grow_.Start(growTime);
}

void ExtraRespawnRow::Remove() {
  grow_.Stop();
  Seed = {};
  StageName = {};
}

void ExtraRespawnRow::OnGrown() { Sprout(logic_, stage::Seed(Seed)); }

Growth ExtraRespawnTable::Grow(const Seed& seed, Stage stageName, float growTime) {
  const auto table = std::ranges::find_if(Rows, &ExtraRespawnRow::IsEmpty);
  if (table == Rows.end()) return Growth::FULL;
  if (growTime <= 0) return Growth::NO_TIME;
  table->Respawn(seed, stageName, growTime);
  return Growth::GROWING;
}

bool ExtraRespawnTable::Slay(Enemy enemyName, Stage stageName, int x, int y) {
  const auto table = std::ranges::find_if(Rows, [&](const ExtraRespawnRow& row) {
    return !row.IsEmpty() && !row.IsGrowing() && row.Seed.EnemyName == enemyName && row.StageName == stageName &&
           row.Seed.X == x && row.Seed.Y == y;
  });
  if (table == Rows.end()) return false;
  table->Remove();
  return true;
}

void ExtraRespawnTable::Wither() {
  for (ExtraRespawnRow& table : Rows) table.Remove();
}

void ExtraRespawnTable::StopAllGrowth() {
  for (ExtraRespawnRow& table : Rows) table.StopGrowth();
}

}  // namespace game::stage
