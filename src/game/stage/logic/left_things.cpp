#include "left_things.h"

#include <algorithm>

#include "chest.h"
#include "drop_item.h"
#include "game/actor_root.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/pinned_arrows.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/landing.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/shoot_arrow.h"
#include "ground.h"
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
  const auto& skillet = logic_.Things.Skillet;
  const ObjectLocation& at = skillet.Location;
  add({.ItemData = skillet.SkilletData, .X = at.X, .Y = at.Y});
  for (const ItemData& content : skillet.ContentData) {
    add({.ItemData = content, .X = at.X, .Y = at.Y, .IsInSkillet = true});
  }
  const auto& player = logic_.Actors.Player;
  for (const auto& drop : logic_.DropItems) {
    const bool isHis = drop.IsHis || ComesTo(player, drop);
    add({.ItemData = drop.ItemData,
         .X = drop.Location.X,
         .Y = drop.Location.Y,
         .TimeLeft = isHis ? 0 : drop.TimeLeft(),
         .Stays = isHis || drop.Stays});
  }
  for (const auto& drop : logic_.DropItems.Waiting()) {
    const float timeLeft = drop.IsHis ? 0 : *drop.PlacedTime;
    add({.ItemData = drop.ItemData, .X = drop.X, .Y = drop.Y, .TimeLeft = timeLeft, .Stays = drop.IsHis || drop.Stays});
  }
  const auto addShot = [&add](const ItemData& item, const auto& grid) {
    const bool isHis = item.IsEquipment();  // a thrown weapon; arrows may rot
    add({.ItemData = item, .X = grid.X(), .Y = grid.Y(), .TimeLeft = isHis ? 0 : kPlacedTime, .Stays = isHis});
  };
  for (const ItemData& shot : player.ShootArrow.Items()) addShot(shot, player.Grid);
  for (const auto& enemy : logic_.Actors.Enemies.All) {  // what one has stolen from the player stays, and never rots
    add({.ItemData = enemy.Logic.StolenItem, .X = enemy.Logic.Grid.X(), .Y = enemy.Logic.Grid.Y()});
    for (const ItemData& arrow : enemy.Logic.PinnedArrows.ArrowList()) addShot(arrow, enemy.Logic.Grid);
  }
  return here;
}

void LeftThings::GoBack(const ItemData& item, bool onlyTreasures) {
  auto& table = logic_.RespawnTable;
  const auto goBack = [&](int respawnID) {
    const auto* const row = table.FindRow(respawnID);
    if (!onlyTreasures || (row && IsCoffer(row->OriginalEnemyName))) table.RespawnAtHome(respawnID, 0);
  };
  goBack(item.RespawnID());
  std::ranges::for_each(item.EatenRespawnIDs(), goBack);
}

/// The skillet with its content, and the rabbit's sword.
static bool IsPlayersOwn(const LeftThing& thing) {
  return thing.IsInSkillet || thing.ItemData.Has(Gift::SKILLET) || thing.ItemData.Has(Gift::USAGI_LINK);
}

/// A rabbit's sword that lies in the void is not the player's: to get there, he has to give up his own.
void LeftThings::Forget() {
  std::erase_if(things_, [this](const LeftThing& thing) {
    return !IsPlayersOwn(thing) ||
           (thing.ItemData.Has(Gift::USAGI_LINK) && logic_.Data.StageOf(thing.StageName).AREA == StageCategory::VOID);
  });
}

/// The player's shots are caught and the enemies are gone by now, so what they held is not left here a second time.
void LeftThings::Leave(bool enemiesComeBack, Stage along) {
  for (auto& drop : logic_.DropItems) {  // thrown into a pan far below a door, it may still fall
    if (drop.IsFlying() && logic_.DropItems.FallingUses.FallIntoSkillet(drop)) drop.Remove();
  }
  const int field = logic_.Actors.Player.Grid.FieldIndex();
  for (const LeftThing& thing : Here()) {
    if (!thing.Stays) {
      GoBack(thing.ItemData, !enemiesComeBack);
      continue;
    }
    const Cell* const cell = logic_.Ground.CellAt(thing.X, thing.Y);
    if (along != Stage::NONE && IsPlayersOwn(thing) && cell && cell->FieldIndex == field) {
      things_.push_back({.ItemData = thing.ItemData, .StageName = along, .IsInSkillet = thing.IsInSkillet});
    } else {
      things_.push_back(thing);
    }
  }
  logic_.Things.Skillet.RemoveSkillet();
  logic_.DropItems.RemoveAll();
}

void LeftThings::Return(int x, int y) {
  Provide();
  const auto first = std::ranges::stable_partition(things_, [&](const LeftThing& thing) {
                       return thing.StageName != logic_.Settings.Loaded.Now;
                     }).begin();
  const std::vector<LeftThing> here(first, things_.end());
  things_.erase(first, things_.end());
  auto& skillet = logic_.Things.Skillet;
  for (const LeftThing& thing : here) {
    const Cell* cell = logic_.Ground.CellAt(thing.X, thing.Y);
    if (!cell) cell = logic_.Ground.CellAt(x, y);  // it follows the player, or a newer version has another map
    if (!cell) cell = &logic_.Ground.AnyCell();
    if (thing.IsInSkillet && skillet.HasRoom()) {  // the skillet came before its content
      skillet.InsertItem(thing.ItemData);
    } else if (!thing.ItemData.Has(Gift::SKILLET) || !skillet.Create(cell->X, cell->Y, thing.ItemData)) {
      logic_.LeaveDropItem({.X = cell->X,
                            .Y = cell->Y,
                            .EndShiftViewX = 4,  // a little beside the middle of the cell
                            .EndShiftViewY = 2,
                            .PlacedTime = thing.TimeLeft,
                            .Stays = thing.Stays,
                            .ItemData = thing.ItemData},
                           cell->FieldIndex);
    }
  }
}

/// Three items have a place in the world where they lie while they are nowhere else: a skillet, a rabbit's sword with
/// the mask of the void, and the player's own rabbit's sword.
void LeftThings::Provide() {
  const auto& player = logic_.Actors.Player;
  const auto& chest = logic_.Things.Chest.ItemData;
  const Stage now = logic_.Settings.Loaded.Now;
  const auto exists = [&](auto... gifts) {
    const auto has = [=](const ItemData& item) { return (item.Has(gifts) && ...); };
    return std::ranges::any_of(player.Inventory.ItemBox, has, &player::ItemBox::ItemData) ||
           std::ranges::any_of(chest, has) || std::ranges::any_of(things_, has, &LeftThing::ItemData);
  };
  if (now == Stage::FOREST_06 && !exists(Gift::SKILLET)) {
    ItemData skillet = logic_.NewItem(ItemName::SKILLET, 0, 0, {Gift::SKILLET});
    skillet.HP(60, 0);  // it is worn
    things_.push_back({skillet, now, 6, 10});
  }
  // Whoever has the mask on any item in his bag needs no other sword.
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
