#include "tricks.h"

#include <algorithm>

#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"

namespace {

bool IsSheathed(const Lookout::Enemy& keeper) {
  return keeper.Manager.EnemyList[keeper.AllocateIndex()].View.EnemyAnimation.StateHeader().empty();
}

bool HasBarrier(const Lookout::Enemy& keeper) { return keeper.Parameter.REPEL.SLASH; }

constexpr Trick kNone;
constexpr Trick kTricks[] = {
    // Sheathed, he turns every blow; and he draws with ten cuts at once, of which the first must be parried.
    {.Keeper = ENUM::Enemy::BOSS_VALLEY_MIMIKIRIMARU,
     .IsClosed = IsSheathed,
     .Ambush = ENUM::EnemysAbility::BOSS_VALLEY_MIMIKIRIMARU_ISSEN_SLASH_A,
     .AmbushIn = 13},
    // The way behind his barrier leads over his own sword.
    {.Keeper = ENUM::Enemy::BOSS_SHELL_FLAME, .IsClosed = HasBarrier, .WalksBlades = true},
};

}  // namespace

const Trick& TrickAgainst(ENUM::Enemy foe) {
  const auto found = std::ranges::find(kTricks, foe, &Trick::Keeper);
  return found == std::end(kTricks) ? kNone : *found;
}
