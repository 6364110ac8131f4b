#pragma once

#include "engine/count_timer.h"
#include "engine/slots.h"
#include "sprout.h"

namespace game::stage {

/// A crop or a monster that grows on this stage, or has grown here and lives.
class ExtraRespawnRow {
 public:
  ExtraRespawnRow(StageLogic& logic, int index);

  bool IsEmpty() const { return Seed.EnemyName == Enemy(); }
  bool IsGrowing() const { return grow_.Enabled(); }

  void Respawn(const stage::Seed& seed, Stage stageName, float growTime);
  void StopGrowth() { grow_.Stop(); }
  void Remove();

  Stage StageName{};
  stage::Seed Seed;

 private:
  void OnGrown();

  StageLogic& logic_;
  engine::CountTimer grow_;
};

enum class Growth { NONE, GROWING, NO_TIME, FULL };

/// Crops and monsters that grow out of what was left lying. They are forgotten when the player leaves the stage.
class ExtraRespawnTable {
 public:
  explicit ExtraRespawnTable(StageLogic& logic) : Rows(logic) {}

  Growth Grow(const Seed& seed, Stage stageName, float growTime);
  bool Slay(Enemy enemyName, Stage stageName, int x, int y);
  void Wither();
  void StopAllGrowth();

  engine::Slots<ExtraRespawnRow, 32> Rows;
};

}  // namespace game::stage
