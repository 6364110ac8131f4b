#include "threat.h"

#include <algorithm>
#include <cstdlib>

#include "enemy_list.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/player/logic/grid.h"

namespace game::enemy {

bool Threatens(const EnemyLogic& enemy, const DataAsset_EnemysAbility& ability, const DataAsset_Shot& shot) {
  if (shot.VALUE <= 0) return false;  // it is only seen
  const Grid& grid = enemy.Grid;
  const int x = enemy.Action.IsCharging() ? grid.XAfterMove(ability.ATTACK_MOVE_AMOUNT) : grid.X();
  return enemy.Enemies.Target.IsAt(x - grid.RangeOf(ability, shot.RANGE_X, shot.RANGE_Y), grid.Y() + shot.RANGE_Y);
}

bool StepBackEscapes(const EnemyLogic& enemy, const DataAsset_EnemysAbility& ability) {
  const auto& player = enemy.Enemies.Target;
  if (!player.CanStepBackward()) return false;
  const int advance = enemy.Action.IsCharging() ? std::max(0, ability.ATTACK_MOVE_AMOUNT) : 0;
  const int distance = enemy.Grid.X() - player.X();
  // What goes into other rows counts, too. At worst the sign for a step back comes later than it could.
  return std::ranges::none_of(
      ability.SHOT, [&](const DataAsset_Shot& shot) { return shot.VALUE > 0 && advance + shot.RANGE_X > distance; });
}

const DataAsset_EnemysAbility* FindThreat(const EnemyList& enemies) {
  for (const auto& slot : enemies.All) {
    const EnemyLogic& enemy = slot.Logic;
    if (!enemy.Action.IsCharging() && !enemy.Action.IsAttacking()) continue;
    const DataAsset_EnemysAbility& ability = *enemy.Action.Ability();
    if (std::ranges::any_of(ability.SHOT, [&](const auto& shot) { return Threatens(enemy, ability, shot); })) {
      return &ability;
    }
  }
  return nullptr;
}

bool IsFoeWithin(const EnemyList& enemies, int columns) {
  const auto& player = enemies.Target;
  return std::ranges::any_of(enemies.All, [&](const auto& slot) {
    const EnemyLogic& foe = slot.Logic;
    return foe.HP.Current() > 0 && !foe.IsThing() && std::abs(foe.Grid.X() - player.X()) <= columns &&
           std::abs(foe.Grid.Y() - player.Y()) < columns;
  });
}

}  // namespace game::enemy
