#pragma once

#include <vector>

#include "game/forward.h"

namespace game::stage {

/// An enemy that is to be put on the stage.
struct WaitingEnemy {
  Enemy EnemyName{};
  int X = -1;
  int Y = -1;
  int AwakeWaitFrames = 0;
  int RespawnID = 0;      ///< 0: it is not in the respawn table
  bool GrewHere = false;  ///< out of an item
};

/// The enemies that are to be put on the loaded stage: those of the respawn table that are there and alive, those that
/// have grown out of items, and those that are back at each visit.
class WaitingEnemies {
 public:
  explicit WaitingEnemies(StageLogic& logic) : logic_(logic) {}

  void Load(Stage stage, const DataAsset_Field& field);
  auto begin() const { return enemies_.begin(); }
  auto end() const { return enemies_.end(); }

 private:
  StageLogic& logic_;
  std::vector<WaitingEnemy> enemies_;
};

}  // namespace game::stage
