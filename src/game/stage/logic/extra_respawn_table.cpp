#include "extra_respawn_table.h"

#include <algorithm>

#include "stage_settings.h"

namespace game::stage {

ExtraRespawnRow::ExtraRespawnRow(StageLogic& logic, int) : logic_(logic) {
  grow_.OnEnd.To<&ExtraRespawnRow::OnGrown>(*this);
}

void ExtraRespawnRow::Grow(const stage::Seed& seed, float seconds) {
  Seed = seed;
  StageName = logic_.Settings.Loaded.Now;
  logic_.OnGrow(Seed.X, Seed.Y, seconds);
  grow_.Start(seconds);
}

void ExtraRespawnRow::Remove() {
  grow_.Stop();
  Seed = {};
  StageName = {};
}

/// The seed is copied: the new enemy may take the place of one like it that is still dying, and that clears a row.
void ExtraRespawnRow::OnGrown() { Sprout(logic_, stage::Seed(Seed)); }

Growth ExtraRespawnTable::Grow(const Seed& seed, float seconds) {
  const auto row = std::ranges::find_if(Rows, &ExtraRespawnRow::IsEmpty);
  if (row == Rows.end()) return Growth::FULL;
  row->Grow(seed, seconds);
  return Growth::GROWING;
}

void ExtraRespawnTable::Slay(Enemy enemyName, Stage stageName, int x, int y) {
  const auto slain = std::ranges::find_if(Rows, [&](const ExtraRespawnRow& row) {
    return !row.IsEmpty() && !row.IsGrowing() && row.Seed.EnemyName == enemyName && row.StageName == stageName &&
           row.Seed.X == x && row.Seed.Y == y;
  });
  if (slain != Rows.end()) slain->Remove();
}

void ExtraRespawnTable::Wither() {
  for (ExtraRespawnRow& row : Rows) row.Remove();
}

void ExtraRespawnTable::StopAllGrowth() {
  for (ExtraRespawnRow& row : Rows) row.StopGrowth();
}

}  // namespace game::stage
