#pragma once

#include <utility>

#include "engine/count_timer.h"
#include "engine/enum.h"
#include "engine/slots.h"
#include "game/stage/logic/stage_logic.h"

namespace game::stage {

/// INITIAL: it lives where it belongs. KILL: it is dead. RESPAWN: it has come back, perhaps elsewhere. LOCKED: it is
/// dead until the world begins anew. Saved games hold the numbers.
ENUM_LIST(KillState, INITIAL = 0, KILL = 1, RESPAWN = 2, LOCKED = 3)

/// Where an enemy is.
struct Place {
  Stage StageName{};
  int X = 0;
  int Y = 0;
};

/// An enemy that does not come back by itself: where it belongs, where it is now, and whether it lives.
class RespawnRow {
 public:
  RespawnRow(StageLogic& logic, int index);

  int RespawnID() const { return OriginalEnemyName == Enemy() ? 0 : id_; }  ///< 0: no enemy has this row
  KillState State() const { return state_; }
  Stage StageName() const { return Now().StageName; }
  int X() const { return Now().X; }
  int Y() const { return Now().Y; }
  Enemy EnemyName() const;  ///< `NONE` while it is dead

  void Load(Enemy enemy, Stage stage, int x, int y, ItemName dropItem);  ///< from the stage where it belongs
  void Load(int state, Stage stage, int x, int y);                       ///< from a saved game
  /// An enemy that leaves no item is back at its place with the next visit. With a lock, which also counts for a dead
  /// one, only `Reset` brings it back.
  void Slay(bool droppedItem, bool respawnLock);
  /// Brings a dead enemy back. On the loaded stage it is seen to grow for so many seconds.
  void Respawn(Stage stage, int x, int y, float growTime);
  void Reset() { state_ = KillState::INITIAL; }  ///< only while nothing grows
  void StopGrowth() { grow_.Stop(); }            ///< it is there at the next visit

  Enemy OriginalEnemyName{};
  Stage OriginalStageName{};
  int OriginalX = -1;
  int OriginalY = -1;
  ItemName OriginalDropItemName{};
  bool IsAbsorbable = false;  ///< a weapon that eats its item keeps the identifier

 private:
  Place Now() const;
  void OnGrown();

  StageLogic& logic_;
  int id_;
  KillState state_ = KillState::INITIAL;
  Place now_;
  engine::CountTimer grow_;
};

/// All enemies of the world that stay dead as long as the items that they dropped exist.
class RespawnTable {
 public:
  static constexpr int kMostIDs = kRespawnRows - 1;  // 0 is no identifier

  explicit RespawnTable(StageLogic& logic) : Rows(logic), logic_(logic) {}

  void LoadAll();

  RespawnRow* FindRow(int respawnID);

  void Slay(int respawnID, bool droppedItem, bool respawnLock);
  void RespawnAtHome(int respawnID, float growTime);              ///< where it belongs
  void RespawnHere(int respawnID, int x, int y, float growTime);  ///< on the loaded stage
  void ResetAll();
  void StopAllGrowth();

  /// Whether an enemy was slain since the last call.
  bool TakeSlain() { return std::exchange(hasSlain_, false); }

  engine::Slots<RespawnRow, kMostIDs> Rows;  ///< row 0 is that of identifier 1

 private:
  RespawnRow* Row(int respawnID);

  StageLogic& logic_;
  bool hasSlain_ = false;
};

}  // namespace game::stage
