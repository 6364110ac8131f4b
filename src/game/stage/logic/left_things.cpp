#include "left_things.h"

#include <algorithm>

#include "chest.h"
#include "drop_item.h"
#include "field.h"
#include "game/actor_root.h"
#include "game/core/classify.h"
#include "game/core/data_asset_stage.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/small_states.h"
#include "game/names/gift.h"
#include "game/player/items/inventory.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/landing.h"
#include "game/player/logic/shoot_arrow.h"
#include "respawn_table.h"
#include "skillet.h"
#include "stage_settings.h"

namespace game::stage {

using player::ComesTo;

std::vector<LeftThing> LeftThings::All() const {
  std::vector<LeftThing> all = Here();
  all.insert(all.end(), things_.begin(), things_.end());
  return all;
}

std::vector<LeftThing> LeftThings::Here() const {
  std::vector<LeftThing> here;
  const auto add = [&](const LeftThing& thing) {
    if (!thing.ItemData.Exists()) return;
    here.push_back(thing);
    here.back().StageName = logic_.Settings.Loaded.Now;
  };
  const auto& pan = logic_.Things.Skillet;
  const auto& [x, y, field] = pan.Location;
  add({.ItemData = pan.SkilletData, .X = x, .Y = y});
  for (const ItemData& content : pan.ContentData) add({.ItemData = content, .X = x, .Y = y, .IsInSkillet = true});
  const auto& player = logic_.Actors.Player;
  for (const auto& drop : logic_.DropItems) {
    const bool isHis = drop.IsHis || ComesTo(player, drop);
    add({.ItemData = drop.ItemData,
         .X = drop.Location.X,
         .Y = drop.Location.Y,
         .TimeLeft = isHis ? 0 : drop.TimeLeft(),
         .Stays = isHis || drop.Stays});
  }
  for (const auto& drop : logic_.DropItems.Waiting())
    add({.ItemData = drop.ItemData, .X = drop.X, .Y = drop.Y, .TimeLeft = *drop.PlacedTime, .Stays = drop.Stays});
  const auto addShot = [&add](const ItemData& item, const auto& grid) {
    const bool isHis = item.IsEquipment();
    add({.ItemData = item, .X = grid.X(), .Y = grid.Y(), .TimeLeft = isHis ? 0 : kPlacedTime, .Stays = isHis});
  };
  for (const ItemData& shot : player.ShootArrow.Items()) addShot(shot, player.Grid);
  for (const auto& foe : logic_.Actors.Enemies.All) {
    add({.ItemData = foe.Logic.StolenItem, .X = foe.Logic.Grid.X(), .Y = foe.Logic.Grid.Y()});
    for (const ItemData& arrow : foe.Logic.PinnedArrows.ArrowList()) addShot(arrow, foe.Logic.Grid);
  }
  return here;
}

/// A treasure returns to its coffer, however he leaves.
void LeftThings::GoBack(const ItemData& item, bool onlyTreasures) {
  auto& table = logic_.RespawnTable;
  const auto* const row = table.FindRow(item.RespawnID());
  if (onlyTreasures && !(row && IsCoffer(row->OriginalEnemyName))) return;
  const Stage now = logic_.Settings.Loaded.Now;
  table.RespawnAtHome(item.RespawnID(), now, 0);
  for (const int id : item.EatenRespawnIDs()) table.RespawnAtHome(id, now, 0);
}

/// His pan with all that is in it, and the rabbit's sword.
static bool IsHisOwn(const LeftThing& thing) {
  return thing.IsInSkillet || thing.ItemData.Has(Gift::SKILLET) || thing.ItemData.Has(Gift::USAGI_LINK);
}

/// A rabbit's sword in the void is the world's: nobody gets there before he has burnt the link of his own.
void LeftThings::Forget() {
  std::erase_if(things_, [this](const LeftThing& thing) {
    return !IsHisOwn(thing) ||
           (thing.ItemData.Has(Gift::USAGI_LINK) && logic_.Data.StageOf(thing.StageName).AREA == StageCategory::VOID);
  });
}

void LeftThings::Leave(bool goBack, Stage along) {
  const int field = logic_.Actors.Player.Grid.FieldIndex();
  for (const LeftThing& thing : Here()) {
    if (!thing.Stays) {
      GoBack(thing.ItemData, !goBack);
      continue;
    }
    const Ground* const ground = logic_.Field.GroundAt(thing.X, thing.Y);
    if (along != Stage::NONE && IsHisOwn(thing) && ground && ground->FieldIndex == field) {
      things_.push_back({.ItemData = thing.ItemData, .StageName = along, .IsInSkillet = thing.IsInSkillet});
    } else {
      things_.push_back(thing);
    }
  }
  logic_.Things.Skillet.RemoveSkillet();
  logic_.RemoveDropItems();
}

void LeftThings::Return(int x, int y) {
  Provide();
  const auto first = std::ranges::stable_partition(things_, [&](const LeftThing& thing) {
                       return thing.StageName != logic_.Settings.Loaded.Now;
                     }).begin();
  const std::vector<LeftThing> here(first, things_.end());
  things_.erase(first, things_.end());
  auto& pan = logic_.Things.Skillet;
  for (const LeftThing& thing : here) {
    const Ground* ground = logic_.Field.GroundAt(thing.X, thing.Y);
    if (!ground) ground = logic_.Field.GroundAt(x, y);  // it comes along, or the stage was drawn anew
    if (!ground) ground = &logic_.Field.AnyGround();
    if (thing.IsInSkillet && pan.HasRoom()) {
      pan.InsertItem(thing.ItemData);
    } else if (!thing.ItemData.Has(Gift::SKILLET) || !pan.Create(ground->X, ground->Y, thing.ItemData)) {
      logic_.LeaveDropItem({.X = ground->X,
                            .Y = ground->Y,
                            .EndShiftViewX = 4,
                            .EndShiftViewY = 2,
                            .PlacedTime = thing.TimeLeft,
                            .Stays = thing.Stays,
                            .ItemData = thing.ItemData},
                           ground->FieldIndex);
    }
  }
}

/// What the world gives on this stage, as long as there is none.
void LeftThings::Provide() {
  const auto& player = logic_.Actors.Player;
  const auto& bank = logic_.Things.Chest.ItemData;
  const Stage now = logic_.Settings.Loaded.Now;
  const auto exists = [&](auto... gifts) {
    const auto has = [=](const ItemData& item) { return (item.Has(gifts) && ...); };
    return std::ranges::any_of(player.Inventory.ItemBox, has, &player::ItemBox::ItemData) ||
           std::ranges::any_of(bank, has) || std::ranges::any_of(things_, has, &LeftThing::ItemData);
  };
  constexpr int kPanHP = 60;
  if (now == Stage::FOREST_06 && !exists(Gift::SKILLET)) {
    ItemData pan = logic_.NewItem(ItemName::SKILLET, 0, 0, {Gift::SKILLET});
    pan.HP(kPanHP, 0);
    things_.push_back({pan, now, 6, 10});
  }
  if (now == Stage::VOID_02 && !player.Inventory.Has(Gift::VOID_MASK) && !exists(Gift::USAGI_LINK, Gift::VOID_MASK)) {
    const ObjectLocation& monument = logic_.Things.Monument.Location;
    things_.push_back({logic_.NewItem(ItemName::USAGI_SWORD_BUNNY, 0, 0, {Gift::USAGI_LINK, Gift::VOID_MASK}), now,
                       monument.X, monument.Y});
  }
  const auto link = player.RabbitLinkTrack.Find();
  if (now == link.FindStageName && !link.RemovedThisWorld && !exists(Gift::USAGI_LINK))
    things_.push_back({link.Item(logic_.Data), now, link.FindX, link.FindY});
}

}  // namespace game::stage
