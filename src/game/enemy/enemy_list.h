#pragma once

#include "enemy_root.h"
#include "engine/slots.h"
#include "game/names/enemy.h"

namespace game::enemy {

/// All enemies, barricades and coffers of the stage, in places that are reused.
class EnemyList {
 public:
  EnemyList(const DataRoot& data, stage::StageLogic& stage, player::PlayerParts& player);

  void LoadStage();
  /// False when there is no place for it.
  bool Summon(Enemy enemyName, int x, int y, float hpPercent, int awakeWaitFrames, int respawnID = 0,
              bool extraHarvestEnemy = false, const ItemData::GiftList& inherited = {});
  void RemoveAll();
  void RetryAll();
  void StopThinking();

  /// The first living enemy on a cell, or -1.
  int IndexAt(int x, int y, bool searchInBarricade) const;
  int CountAt(int x, int y) const;  ///< with barricades

  const DataRoot& Data;
  stage::StageLogic& Stage;
  player::PlayerParts& Player;
  engine::Slots<EnemyRoot, kMostEnemies> All{*this};

 private:
  EnemyRoot* FindEmpty();
  bool IsExcepted(Enemy enemyName) const;
};

}  // namespace game::enemy
