#include "enemy_list.h"

#include <algorithm>

#include "behaviour/behaviour.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemy.h"
#include "game/player/items/inventory.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/player_parts.h"
#include "game/stage/logic/stage_logic.h"
#include "game/stage/logic/waiting_enemies.h"

namespace game::enemy {

EnemyList::EnemyList(const DataRoot& data, stage::StageLogic& stage, player::PlayerParts& player)
    : Data(data), Stage(stage), Player(player), Target(player.Grid) {}

EnemyRoot* EnemyList::FindEmpty() {
  const auto found = std::ranges::find_if(
      All, [](const auto& slot) { return slot.Logic.HP.Current() < 1 && !slot.Logic.Parameter.KEEPS_PLACE; });
  return found == All.end() ? nullptr : found;
}

/// Not all that the stage's data names is there: fish wait for the rod, a bag waits for a player who can carry one
/// more, and two enemies have gone for good when the player has burnt his link to the rabbit.
bool EnemyList::IsAbsent(Enemy enemyName) const {
  using enum Enemy;
  if (Data.EnemyOf(enemyName).IS_FISH) return true;
  if (enemyName == BARRICADE_INVENTORY_SLOT) return !Player.Inventory.CanUnlockBox();
  const bool isLinked = enemyName == BOSS_ASHDRIFT_CLAYMORE || enemyName == SLIME_WHITE_LINK;
  return isLinked && Player.RabbitLinkTrack.IsBurnt();
}

void EnemyList::LoadStage() {
  for (const auto& enemy : Stage.WaitingEnemies) {
    if (IsAbsent(enemy.EnemyName)) continue;
    Summon(enemy.EnemyName, enemy.X, enemy.Y, 1, enemy.AwakeWaitFrames, enemy.RespawnID, enemy.GrewHere);
  }
}

bool EnemyList::Summon(Enemy enemyName, int x, int y, float hpShare, int awakeWaitFrames, int respawnID, bool grewHere,
                       const GiftList& inherited) {
  if (enemyName == Enemy::NONE) return false;
  EnemyRoot* slot = FindEmpty();
  return slot && slot->Load({.EnemyName = enemyName,
                             .X = x,
                             .Y = y,
                             .MaxHP = engine::Nearest(static_cast<float>(Data.EnemyOf(enemyName).HP) * hpShare),
                             .RespawnID = respawnID,
                             .GrewHere = grewHere,
                             .AwakeWaitFrames = awakeWaitFrames,
                             .Inherited = inherited});
}

void EnemyList::RemoveAll() {
  for (auto& slot : All) slot.Remove();
}

void EnemyList::RetryAll() {
  for (auto& slot : All) {
    if (slot.Logic.HP.Current() > 0) slot.Logic.Retry();
  }
}

void EnemyList::EndFights() {
  for (auto& slot : All) {
    if (slot.Logic.HP.Current() > 0) slot.Logic.AI->NoticeFightEnd();
  }
}

int EnemyList::IndexAt(int x, int y, bool withBarricades) const {
  const auto found = std::ranges::find_if(All, [&](const auto& slot) {
    return slot.Logic.HP.Current() > 0 && slot.Logic.Grid.IsAt(x, y) &&
           (withBarricades || !slot.Logic.Parameter.IsBarricade);
  });
  return found == All.end() ? -1 : static_cast<int>(found - All.begin());
}

int EnemyList::CountAt(int x, int y) const {
  return static_cast<int>(std::ranges::count_if(
      All, [&](const auto& slot) { return slot.Logic.HP.Current() > 0 && slot.Logic.Grid.IsAt(x, y); }));
}

}  // namespace game::enemy
