#include "left_things.h"

#include <algorithm>
#include <iterator>

#include "game/core/classify.h"
#include "game/phantom_object_root.h"
#include "game/player/model/landing.h"
#include "logic_root.h"

namespace game::stage {

using player::ComesTo;

static bool IsTracked(const LeftThing& thing) { return thing.ItemData.Has(Enchant::USAGI_LINK); }

std::vector<LeftThing> LeftThings::All() const {
  std::vector<LeftThing> all = things_;
  std::ranges::copy_if(Here(), std::back_inserter(all), [](const LeftThing& thing) { return !IsTracked(thing); });
  return all;
}

std::vector<LeftThing> LeftThings::Here() const {
  std::vector<LeftThing> here;
  const auto add = [&](const LeftThing& thing) {
    if (!thing.ItemData.Exist()) return;
    here.push_back(thing);
    here.back().StageName = logic_.Primary.Information.Now;
  };
  const auto& pan = logic_.StageObject.Skillet;
  const auto& [x, y, field] = pan.Location;
  add({.ItemData = pan.SkilletData, .X = x, .Y = y});
  for (const ItemData& content : pan.ContentData) add({.ItemData = content, .X = x, .Y = y, .IsInSkillet = true});
  const auto& player = logic_.Phantom.Player;
  for (const auto& drop : logic_.DropItem) {
    const bool isHis = drop.IsHis || ComesTo(player, drop);
    add({.ItemData = drop.ItemData,
         .X = drop.Location.X,
         .Y = drop.Location.Y,
         .RestTime = isHis ? 0 : drop.RestTime(),
         .Stays = isHis || drop.Stays});
  }
  for (const auto& drop : logic_.DropItem.Waiting())
    add({.ItemData = drop.ItemData, .X = drop.X, .Y = drop.Y, .RestTime = *drop.PlacedTime, .Stays = drop.Stays});
  for (const ItemData& shot : player.ShootArrow.Items())
    add({.ItemData = shot, .X = player.Grid.X(), .Y = player.Grid.Y()});
  for (const auto& foe : logic_.Phantom.Enemy.EnemyList) {
    const auto& grid = foe.Logic.Grid;
    add({.ItemData = foe.Logic.StealItem, .X = grid.X(), .Y = grid.Y()});
    for (const ItemData& arrow : foe.Logic.OnHitArrow.ArrowList())
      add({.ItemData = arrow, .X = grid.X(), .Y = grid.Y()});
  }
  return here;
}

/// A treasure returns to its coffer, however he leaves.
void LeftThings::GoBack(const ItemData& item, bool onlyTreasures) {
  auto& table = logic_.RespawnTable;
  const auto* const row = table.FindTable(item.ThisRespawnID());
  if (onlyTreasures && !(row && IsCoffer(row->OriginalEnemyName))) return;
  const Stage now = logic_.Primary.Information.Now;
  table.RespawnAtHome(item.ThisRespawnID(), now, 0);
  for (const int id : item.EatedRespawnID()) table.RespawnAtHome(id, now, 0);
}

void LeftThings::Forget() {
  std::erase_if(things_, [](const auto& thing) { return !thing.IsInSkillet && !thing.ItemData.Has(Enchant::SKILLET); });
}

void LeftThings::Leave(bool goBack) {
  for (const LeftThing& thing : Here()) {
    if (IsTracked(thing)) continue;
    if (thing.Stays) {
      things_.push_back(thing);
    } else {
      GoBack(thing.ItemData, !goBack);
    }
  }
  logic_.StageObject.Skillet.RemoveSkillet();
  logic_.RemoveDropItems();
}

void LeftThings::Return() {
  const auto first = std::ranges::stable_partition(things_, [&](const LeftThing& thing) {
                       return thing.StageName != logic_.Primary.Information.Now;
                     }).begin();
  const std::vector<LeftThing> here(first, things_.end());
  things_.erase(first, things_.end());
  auto& pan = logic_.StageObject.Skillet;
  for (const LeftThing& thing : here) {
    const Ground* ground = logic_.Field.FindGround(thing.X, thing.Y);
    if (!ground) ground = &logic_.Field.ExceptionGround();  // the stage was drawn anew
    if (thing.IsInSkillet && pan.IsAvailableInsertItem()) {
      pan.InsertItem(thing.ItemData);
    } else if (!thing.ItemData.Has(Enchant::SKILLET) || !pan.Create(ground->X, ground->Y, thing.ItemData)) {
      logic_.LeaveDropItem({.X = ground->X,
                            .Y = ground->Y,
                            .PlacedTime = thing.RestTime,
                            .Stays = thing.Stays,
                            .ItemData = thing.ItemData},
                           ground->FieldIndex);
    }
  }
}

bool LeftThings::BringSkillet(int x, int y, Stage from) {
  const auto found = std::ranges::find_if(things_, [from](const LeftThing& thing) {
    return !thing.IsInSkillet && thing.ItemData.Has(Enchant::SKILLET) &&
           (from == Stage::NONE || thing.StageName == from);
  });
  auto& pan = logic_.StageObject.Skillet;
  if (found == things_.end() || !pan.Create(x, y, found->ItemData)) return false;
  const LeftThing old = *found;
  things_.erase(found);
  std::erase_if(things_, [&](const LeftThing& thing) {
    const bool isInIt = thing.IsInSkillet && thing.StageName == old.StageName && thing.X == old.X && thing.Y == old.Y;
    if (isInIt) pan.InsertItem(thing.ItemData);
    return isInIt;
  });
  return true;
}

}  // namespace game::stage
