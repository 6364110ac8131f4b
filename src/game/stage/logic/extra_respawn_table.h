#pragma once

#include "engine/count_timer.h"
#include "engine/slots.h"
#include "sprout.h"

namespace game::stage {

/// An enemy that grows out of an item on a stage, or has grown and lives.
class ExtraRespawnRow {
 public:
  ExtraRespawnRow(StageLogic& logic, int index);

  bool IsEmpty() const { return Seed.EnemyName == Enemy(); }
  bool IsGrowing() const { return grow_.Enabled(); }

  void Grow(const stage::Seed& seed, float seconds);
  void StopGrowth() { grow_.Stop(); }  ///< it has grown when the player warps back
  void Remove();

  Stage StageName{};
  stage::Seed Seed;

 private:
  void OnGrown();

  StageLogic& logic_;
  engine::CountTimer grow_;
};

enum class Growth { NONE, GROWING, FULL };

/// The enemies that grow out of items. Most are plants. They wither when the player leaves the stage, unless he warps.
class ExtraRespawnTable {
 public:
  explicit ExtraRespawnTable(StageLogic& logic) : Rows(logic) {}

  Growth Grow(const Seed& seed, float seconds);               ///< `FULL`: too many grow or live already
  void Slay(Enemy enemyName, Stage stageName, int x, int y);  ///< by the cell where it grew
  void Wither();
  void StopAllGrowth();

  engine::Slots<ExtraRespawnRow, 32> Rows;
};

}  // namespace game::stage
