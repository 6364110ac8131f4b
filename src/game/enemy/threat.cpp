#include "threat.h"

#include <algorithm>
#include <cstdlib>

#include "game/enemy/logic/action.h"
#include "game/player/logic/grid.h"

namespace game::enemy {

/// Where a blow carries him: the farthest free cell.
static int AttackXOf(const Grid& grid, int moveAmount) {
  const int direction = moveAmount < 0 ? -1 : 1;
  for (int reach = moveAmount; reach != 0; reach -= direction) {
    if (grid.IsFree(grid.X() - reach, grid.Y())) return grid.X() - reach;
  }
  return grid.X();
}

bool Threatens(const EnemyLogic& enemy, const DataAsset_EnemysAbility& ability, const DataAsset_Shot& shot) {
  if (shot.VALUE <= 0) return false;
  const Grid& grid = enemy.Grid;
  const int x = enemy.Action.IsCharging() ? AttackXOf(grid, ability.ATTACK_MOVE_AMOUNT) : grid.X();
  const int range = ability.ATTACK_FILL_RANGE ? grid.RangeToPlayer(shot.RANGE_X, shot.RANGE_Y) : shot.RANGE_X;
  return enemy.Enemies.Player.Grid.IsAt(x - range, grid.Y() + shot.RANGE_Y);
}

bool EndsBeforeStepBack(const EnemyLogic& enemy, const DataAsset_EnemysAbility& ability) {
  const auto& hero = enemy.Enemies.Player.Grid;
  if (ability.ATTACK_FILL_RANGE || !hero.CanStepBackward()) return false;
  const int advance = enemy.Action.IsCharging() ? std::max(0, ability.ATTACK_MOVE_AMOUNT) : 0;
  const int distance = enemy.Grid.X() - hero.X();
  return std::ranges::none_of(
      ability.SHOT, [&](const DataAsset_Shot& shot) { return shot.VALUE > 0 && advance + shot.RANGE_X > distance; });
}

const DataAsset_EnemysAbility* FindThreat(const EnemyList& enemies) {
  for (const auto& slot : enemies.All) {
    const EnemyLogic& enemy = slot.Logic;
    if (enemy.HP.Current() <= 0 || !(enemy.Action.IsCharging() || enemy.Action.IsAttacking())) continue;
    const DataAsset_EnemysAbility& ability = *enemy.Action.Ability();
    if (std::ranges::any_of(ability.SHOT, [&](const auto& shot) { return Threatens(enemy, ability, shot); })) {
      return &ability;
    }
  }
  return nullptr;
}

bool IsFoeWithin(const EnemyList& enemies, int columns) {
  const auto& here = enemies.Player.Grid;
  return std::ranges::any_of(enemies.All, [&](const auto& slot) {
    const EnemyLogic& foe = slot.Logic;
    return foe.HP.Current() > 0 && !foe.IsThing() && std::abs(foe.Grid.X() - here.X()) <= columns &&
           std::abs(foe.Grid.Y() - here.Y()) < columns;
  });
}

}  // namespace game::enemy
