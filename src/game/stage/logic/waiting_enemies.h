#pragma once

#include <vector>

#include "game/forward.h"

namespace game::stage {

/// An enemy that waits on the stage.
struct WaitingEnemy {
  Enemy EnemyName{};
  int X = -1;
  int Y = -1;
  int AwakeWaitFrames = 0;
  int MaxHP = 0;
  int RespawnID = 0;      ///< 0: it is back at each visit
  bool GrewHere = false;  ///< it grew here

  bool Exists() const { return X >= 0 && Y >= 0; }
};

/// Who is to be put on the stage that was loaded: those of the respawn table that are here and alive, those that grew
/// here, and those that are always back.
class WaitingEnemies {
 public:
  static constexpr int kMostEnemies = 64;

  explicit WaitingEnemies(StageLogic& logic) : logic_(logic) {}

  void Load(Stage stage, const DataAsset_Field& field);

  int EnemyCount() const { return static_cast<int>(Enemies.size()); }
  auto begin() const { return Enemies.begin(); }
  auto end() const { return Enemies.end(); }

  std::vector<WaitingEnemy> Enemies;

 private:
  void Add(WaitingEnemy enemy);

  StageLogic& logic_;
};

}  // namespace game::stage
