#pragma once

#include "engine/count_timer.h"
#include "engine/enum.h"
#include "engine/slots.h"
#include "game/stage/logic/stage_logic.h"

namespace game::stage {

ENUM_LIST(KillState, INITIAL = 0, KILL = 1, RESPAWN = 2, LOCKED = 3)  // as saved games hold them

/// Where an enemy is.
struct Place {
  Stage StageName{};
  int X = 0;
  int Y = 0;
};

/// One enemy that does not come back by itself: where it belongs, and where and how it is now.
class RespawnRow {
 public:
  RespawnRow(StageLogic& logic, int index);

  int RespawnID() const { return OriginalEnemyName == Enemy() ? 0 : id_; }  ///< 0: nobody has it
  KillState State() const { return state_; }
  Stage StageName() const { return Now().StageName; }
  int X() const { return Now().X; }
  int Y() const { return Now().Y; }
  Enemy EnemyName() const;  ///< `NONE` while it is dead
  bool IsGrowing() const { return grow_.Enabled(); }

  void Load(Enemy enemy, Stage stage, int x, int y, ItemName dropItem);
  void Load(int state, Stage stage, int x, int y);

  /// Without a drop it is at home again at once; with a lock, only `Reset` brings it back.
  bool Slay(bool droppedItem, bool respawnLock);

  /// A dead enemy grows back. It is seen growing where the player is.
  bool Respawn(Stage respawnStage, Stage currentStage, int x, int y, float growTime);
  void Reset();
  void StopGrowth() { grow_.Stop(); }

  Enemy OriginalEnemyName{};
  Stage OriginalStageName{};
  int OriginalX = -1;
  int OriginalY = -1;
  ItemName OriginalDropItemName{};
  bool IsAbsorbable = false;  ///< whoever eats its item remembers it

 private:
  Place Now() const;
  void OnGrown();

  StageLogic& logic_;
  int id_;
  KillState state_ = KillState::INITIAL;
  Place now_;
  engine::CountTimer grow_;
};

/// All enemies of the world that stay dead when they are slain, until they grow back from what they dropped.
class RespawnTable {
 public:
  static constexpr int kMostIDs = 255;

  explicit RespawnTable(StageLogic& logic) : Rows(logic), logic_(logic) {}

  void LoadAll();

  RespawnRow* FindRow(int respawnID);
  const RespawnRow* FindRow(int respawnID) const;

  bool Slay(int respawnID, bool droppedItem, bool respawnLock);
  bool RespawnAtHome(int respawnID, Stage currentStage, float growTime);
  bool RespawnHere(int respawnID, Stage respawnStage, Stage currentStage, int x, int y, float growTime);
  void ResetAll();
  void StopAllGrowth();

  int SlayCount() const { return slayCount_; }  ///< since he last saved at a joint
  void ResetSlayCount() { slayCount_ = 0; }

  engine::Slots<RespawnRow, kMostIDs> Rows;  ///< row 0 is that of identifier 1

 private:
  void LoadTable(Stage stage, const DataAsset_Field& field);
  RespawnRow* Row(int respawnID);

  StageLogic& logic_;
  bool initialized_ = false;
  int slayCount_ = 0;
};

}  // namespace game::stage
