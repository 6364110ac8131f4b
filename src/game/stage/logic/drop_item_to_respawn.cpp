#include "drop_item_to_respawn.h"

#include <algorithm>
#include <cmath>

#include "drop_item.h"
#include "engine/log.h"
#include "engine/random.h"
#include "extra_respawn_table.h"
#include "game/actor_root.h"
#include "game/core/classify.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/hp.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/stage/logic/trap/trap.h"
#include "ground.h"
#include "harvest.h"
#include "left_things.h"
#include "respawn_table.h"
#include "soil.h"
#include "stage_object.h"
#include "stage_settings.h"

namespace game::stage {

namespace {

constexpr int kMostOnCell = 9;           // enemies
constexpr float kGrowTime = 6;           // seconds
constexpr float kQuickTimeShare = 0.7f;  // what each gift of growing speed leaves of the time
constexpr float kShortestTime = 1.6f;
constexpr float kTreasureHealth = 0.6f;  // of the plant's HP

int CountLivingEnemies(StageLogic& logic) {
  return static_cast<int>(
      std::ranges::count_if(logic.Actors.Enemies.All, [](const auto& slot) { return slot.Logic.HP.Current() > 0; }));
}

/// Hot ground, even below another trap, kills what grows there, which would leave something to grow again, for ever.
bool IsHot(const StageLogic& logic, const Cell& cell) {
  return std::ranges::any_of(logic.Things.Trap.All, [&](const auto& trap) {
    return trap.X == cell.X && trap.Y == cell.Y && trap.Traits().IsHot;
  });
}

/// The nearest cell on which something can grow: this one, to its right and left, then the same a row lower and higher.
const Cell* FindFertileGround(StageLogic& logic, int x, int y) {
  for (const int row : {0, 1, -1}) {
    for (const int column : {0, 1, -1}) {
      const Cell* cell = logic.Ground.CellAt(x + column, y + row);
      if (!cell || cell->IsBarren || IsHot(logic, *cell)) continue;
      if (logic.Actors.Enemies.CountAt(cell->X, cell->Y) < kMostOnCell) return cell;
    }
  }
  return nullptr;
}

/// A crop grows into its plant.
Growth GrowCrop(StageLogic& logic, const DropItem& item, const Cell& at) {
  const Enemy plant = PlantOf(item.ItemData);
  if (plant == Enemy::NONE) return Growth::NONE;
  const bool isNearWater = logic.Ground.IsNearWater(item.Location.X, item.Location.Y);  // where the crop has lain
  const Seed seed{
      .EnemyName = plant, .X = at.X, .Y = at.Y, .Inherited = InheritedGifts(item.ItemData, plant, logic.Data)};
  engine::LogInformation("ExtraHarvest : ", item.ItemData.ItemName(), " => ", plant);
  return logic.ExtraRespawnTable.Grow(seed, GrowTime(item.ItemData, isNearWater));
}

/// Out of what a coffer or a padded lancer (`PON`) dropped, something else grows. When the player returns to
/// the stage, the coffer is full again; when he comes from another land, the lancer is back. False for others' items.
bool GrowTreasure(StageLogic& logic, const RespawnRow& row, const Cell& at) {
  const Enemy plant = logic.Data.EnemyOf(row.OriginalEnemyName).PLANT;
  const bool isCoffer = IsCoffer(row.OriginalEnemyName) && plant != Enemy::COFFER_EMPTY;  // that is no plant
  if (!isCoffer && !engine::NameOf(row.OriginalEnemyName).ends_with("_TYPE_PON")) return false;
  logic.ExtraRespawnTable.Grow({.EnemyName = plant, .X = at.X, .Y = at.Y, .Health = kTreasureHealth}, kGrowTime);
  if (isCoffer) logic.RespawnTable.RespawnAtHome(row.RespawnID(), 0);
  return true;
}

/// The enemy that once dropped the weapon lives already, or can't come back in this world. A plant grows instead.
void GrowWeapon(StageLogic& logic, const DropItem& item, Enemy owner, const Cell& at) {
  if (!item.ItemData.IsEquipment()) return;  // anything else just rots
  const Enemy plant = logic.Data.EnemyOf(owner).PLANT;
  // The plant of a barricade is that barricade, and `COFFER_EMPTY` marks a coffer without a plant.
  const bool isPlant = plant != owner && plant != Enemy::COFFER_EMPTY;
  logic.ExtraRespawnTable.Grow({.EnemyName = isPlant ? plant : Enemy::BARRICADE_LEAF_GREEN, .X = at.X, .Y = at.Y},
                               kGrowTime);
}

/// The enemy that dropped the item comes back: a coffer or a stone door where it was, all others here.
void GrowOwner(StageLogic& logic, const DropItem& item, const Cell& at) {
  const int id = item.ItemData.RespawnID();
  const auto* row = logic.RespawnTable.FindRow(id);
  if (!row || GrowTreasure(logic, *row, at)) return;
  if (row->State() != KillState::KILL) return GrowWeapon(logic, item, row->OriginalEnemyName, at);
  const int speed = item.ItemData.LevelOf(Gift::CROPS_GROW_SPEED);
  const float time = std::max(kGrowTime * std::pow(kQuickTimeShare, static_cast<float>(speed)), kShortestTime);
  const Enemy enemy = row->OriginalEnemyName;
  if (enemy == Enemy::BARRICADE_STONE_DOOR || IsCoffer(enemy)) {
    logic.RespawnTable.RespawnAtHome(id, time);
  } else {
    logic.RespawnTable.RespawnHere(id, at.X, at.Y, time);
  }
}

/// Leaves the first item that this one had eaten. It now holds the others, and all gifts but the first.
void DropEaten(StageLogic& logic, const DropItem& item) {
  const auto& eaten = item.ItemData.EatenRespawnIDs();
  const auto dropName = [&logic](int id) {
    const auto* row = logic.RespawnTable.FindRow(id);
    return row ? row->OriginalDropItemName : ItemName::NONE;
  };
  const auto chosen = std::ranges::find_if(eaten, [&](int id) { return dropName(id) != ItemName::NONE; });
  if (chosen == eaten.end()) return;

  RespawnIDs others{};
  std::copy_if(eaten.begin(), eaten.end(), others.begin(), [&](int id) { return id > 0 && id != *chosen; });
  GiftList gifts{};
  const auto rest = std::span(item.ItemData.Gifts()).subspan(1);
  std::copy(rest.begin(), std::ranges::find(rest, Gift::NONE), gifts.begin());
  const ObjectLocation& from = item.Location;
  logic.LeaveDropItem({.X = from.X - 1,
                       .Y = from.Y,
                       .StartX = from.X,
                       .FlyTime = engine::Random(0.52f, 1.08f),
                       .EndShiftViewX = Jitter(),
                       .RollToClockwise = true,
                       .PlacedTimeShare = 1.25f,  // he may not have seen that it was there
                       .PermitCatch = {.Player = true, .Skillet = true},
                       .ItemData = logic.NewItem(dropName(*chosen), item.ItemData.Soot(), *chosen, gifts, others)},
                      from.FieldIndex);
}

}  // namespace

void GoIntoGround(StageLogic& logic, const DropItem& item) {
  const bool hasRoom = CountLivingEnemies(logic) < kMostEnemies;
  const Cell* at = hasRoom ? FindFertileGround(logic, item.Location.X, item.Location.Y) : nullptr;
  if (!at) return logic.LeftThings.GoBack(item.ItemData, true);  // it is lost, with all that it had eaten
  const int soil = item.ItemData.Kind().SOIL;
  const Growth crop = GrowCrop(logic, item, *at);  // `FULL`: the crop is lost, and the soil stays as it is
  if (crop == Growth::GROWING) logic.Soil.Consume(soil, item.ItemData.Has(Gift::CROPS_OVER_GROW));
  if (crop == Growth::NONE) GrowOwner(logic, item, *at);
  DropEaten(logic, item);
  if (crop == Growth::NONE) logic.Soil.Add(soil);
}

}  // namespace game::stage
