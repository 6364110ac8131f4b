#pragma once

#include "engine/count_timer.h"
#include "engine/slots.h"
#include "game/core/names.h"
#include "game/forward.h"
#include "sprout.h"

namespace GameSystem::World2D::Stage::Logic::ExtraRespawnTable {

/// A crop or a monster that grows on this stage, or has grown here and lives.
class Table {
 public:
  Table(LogicRoot& logic, int index);

  bool Empty() const { return Seed.EnemyName == ENUM::Enemy::NONE; }
  bool GrowLeafActive() const { return grow_.Enabled(); }

  void Respawn(const Logic::Seed& seed, ENUM::Stage stageName, float growLeafTimeLength);
  void StopGrowth() { grow_.Stop(); }
  void Remove();

  ENUM::Stage StageName{};
  Logic::Seed Seed;

 private:
  void OnGrown();

  LogicRoot& logic_;
  engine::CountTimer grow_;
};

enum class Growth { NONE, GROWING, NO_TIME, FULL };

/// Crops and monsters that grow out of what was left lying. They are forgotten when the player leaves the stage.
class ExtraRespawnTable {
 public:
  explicit ExtraRespawnTable(LogicRoot& logic) : TableList(logic) {}

  Growth Grow(const Seed& seed, ENUM::Stage stageName, float growLeafTimeLength);
  bool Slay(ENUM::Enemy enemyName, ENUM::Stage stageName, int x, int y);
  void Wither();
  void RemoveAll() { Wither(); }
  void StopAllGrowth();

  engine::Slots<Table, 32> TableList;
};

}  // namespace GameSystem::World2D::Stage::Logic::ExtraRespawnTable
