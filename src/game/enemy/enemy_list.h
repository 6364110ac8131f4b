#pragma once

#include "enemy_root.h"
#include "engine/slots.h"

namespace game::enemy {

/// All enemies, barricades and coffers of the stage, in places that are reused.
class EnemyList {
 public:
  EnemyList(const DataRoot& data, stage::StageLogic& stage, player::PlayerParts& player);

  void LoadStage();
  /// `hpShare` is a share of what its kind has. False when all places are taken or there is no ground: then nobody
  /// comes, but an enemy with a `respawnID` is there at the next visit.
  bool Summon(Enemy enemyName, int x, int y, float hpShare = 1, int awakeWaitFrames = 0, int respawnID = 0,
              bool grewHere = false, const GiftList& inherited = {});
  void RemoveAll();
  void RetryAll();   ///< the living go back to their places and fight anew
  void EndFights();  ///< the player has died

  /// The first living enemy on a cell, or -1.
  int IndexAt(int x, int y, bool withBarricades = true) const;
  int CountAt(int x, int y) const;  ///< with barricades

  const DataRoot& Data;
  stage::StageLogic& Stage;
  player::PlayerParts& Player;
  player::Grid& Target;  ///< where he stands
  engine::Slots<EnemyRoot, kMostEnemies> All{*this};

 private:
  EnemyRoot* FindEmpty();
  bool IsAbsent(Enemy enemyName) const;
};

}  // namespace game::enemy
