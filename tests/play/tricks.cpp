#include "tricks.h"

#include <algorithm>
#include <array>

#include "game/enemy/logic/action.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/view/view_root.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/drop_item.h"

using namespace game;

namespace {

/// Once he has drawn his sword, the names of his clips have a prefix.
bool IsSheathed(const Lookout::Enemy& keeper) {
  return keeper.Enemies.All[keeper.Index()].View.EnemyAnimation.ClipPrefix().empty();
}

bool HasBarrier(const Lookout::Enemy& keeper) { return keeper.Parameter.REPEL.SLASH; }

bool IsHis(const ItemData& item) {
  return item.ItemName() >= ItemName::SHELL_SWORD && item.ItemName() <= ItemName::SHELL_MAGRO;
}

/// With a full bag he parts with anything else.
bool IsSpare(const ItemData& item) {
  using enum Gift;
  return std::ranges::none_of(std::array{USAGI_LINK, SKILLET, ASH}, [&](auto gift) { return item.Has(gift); });
}

/// One held blow with what lies in that box, and back to his own weapon.
engine::Script StrikeWith(Hands& hands, int box, int own) {
  co_await hands.Wield(box);
  co_await hands.CloseBag();
  co_await hands.HoldPad(1.5f);
  co_await hands.Wait(1.2f);
  co_await hands.Wield(own);
  co_await hands.CloseBag();
}

engine::Script TurnHisWeapon(Hands& hands, const Lookout::Enemy& keeper) {
  const auto& player = keeper.Enemies.Player;
  if (keeper.Action.IsCharging() || keeper.Action.IsAttacking() || !player.Whole.CanOpenBag()) return {};
  const auto& boxes = player.Inventory.ItemBox;
  const auto box = std::ranges::find_if(boxes, [](const auto& one) { return one.HasItem() && IsHis(one.ItemData); });
  if (box != boxes.end()) {
    if (keeper.Grid.X() - player.Grid.X() > 2) return {};
    return StrikeWith(hands, static_cast<int>(box - boxes.begin()), player.Inventory.InHandIndex());
  }
  const bool liesBeside = std::ranges::any_of(player.Stage.DropItems, [&](const auto& drop) {
    return IsHis(drop.ItemData) && drop.CanBeTaken() && std::abs(drop.Location.X - player.Grid.X()) <= 1;
  });
  if (!liesBeside || player.Inventory.HasRoom()) return liesBeside ? hands.KickUp() : engine::Script();
  const auto spare =
      std::ranges::find_if(boxes, [](const auto& one) { return one.HasItem() && IsSpare(one.ItemData); });
  return spare == boxes.end() ? engine::Script() : hands.Throw(static_cast<int>(spare - boxes.begin()), -1);
}

constexpr Trick kNone;
constexpr Trick kTricks[] = {
    // Sheathed, he turns every blow; and he draws with ten cuts at once, of which the first must be parried.
    {.Keeper = Enemy::BOSS_VALLEY_MIMIKIRIMARU,
     .IsClosed = IsSheathed,
     .Ambush = EnemysAbility::BOSS_VALLEY_MIMIKIRIMARU_ISSEN_SLASH_A,
     .AmbushIn = 13},
    // Only his own weapons break his barrier: he leaves those that are parried.
    {.Keeper = Enemy::BOSS_SHELL_FLAME, .IsClosed = HasBarrier, .Plot = TurnHisWeapon},
};

}  // namespace

const Trick& TrickAgainst(Enemy foe) {
  const auto found = std::ranges::find(kTricks, foe, &Trick::Keeper);
  return found == std::end(kTricks) ? kNone : *found;
}
