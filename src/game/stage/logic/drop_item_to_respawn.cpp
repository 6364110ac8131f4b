#include "drop_item_to_respawn.h"

#include <algorithm>
#include <cmath>

#include "drop_item.h"
#include "engine/log.h"
#include "engine/random.h"
#include "extra_respawn_table.h"
#include "field.h"
#include "game/actor_root.h"
#include "game/core/classify.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/enemy/enemy_list.h"
#include "game/stage/logic/trap/trap.h"
#include "harvest.h"
#include "left_things.h"
#include "respawn_table.h"
#include "soil.h"
#include "stage_object.h"
#include "stage_settings.h"

namespace game::stage {

namespace {

constexpr int kMostOnCell = 9;
constexpr float kGrowTime = 6;
constexpr float kTimeOfQuick = 0.7f;  // what each gift of growing speed leaves of it
constexpr float kShortest = 1.6f;
constexpr float kTreasureHealth = 0.6f;
constexpr float kEatenPlacedShare = 1.25f;

int CountEnemy(StageLogic& logic) {
  return static_cast<int>(
      std::ranges::count_if(logic.Actors.Enemies.All, [](const auto& slot) { return slot.Logic.HP.Current() > 0; }));
}

/// It would fell what comes up, and that would fall and grow again, without end.
bool IsHot(const StageLogic& logic, const Ground& ground) {
  return std::ranges::any_of(logic.Things.Trap.All, [&](const auto& trap) {
    return trap.X == ground.X && trap.Y == ground.Y && trap.Exists() && trap.How().IsHot;
  });
}

/// The nearest cell on which something may grow: here, then to the right and left, then a row lower, then a row higher.
const Ground* FindSummonGround(StageLogic& logic, int x, int y) {
  for (const int row : {0, 1, -1}) {
    for (const int column : {0, 1, -1}) {
      const Ground* ground = logic.Field.GroundAt(x + column, y + row);
      if (!ground || ground->IsBarren || IsHot(logic, *ground)) continue;
      if (logic.Actors.Enemies.CountAt(ground->X, ground->Y) < kMostOnCell) return ground;
    }
  }
  return nullptr;
}

Growth GrowHarvest(StageLogic& logic, const DropItem& item, const Ground& at) {
  const Enemy enemy = PlantOf(item.ItemData);
  if (enemy == Enemy::NONE) return Growth::NONE;
  const bool water = logic.Field.IsNearWater(item.Location.X, item.Location.Y);
  const Seed seed{
      .EnemyName = enemy, .X = at.X, .Y = at.Y, .Inherited = InheritedGifts(item.ItemData, enemy, logic.Data)};
  engine::LogInformation("ExtraHarvest : ", item.ItemData.ItemName(), " => ", enemy);
  return logic.ExtraRespawnTable.Grow(seed, logic.Settings.Loaded.Now, GrowTime(item.ItemData, water));
}

/// Out of what a coffer or a popping lancer gave something else grows; and the coffer has it again when he comes back.
bool GrowTreasure(StageLogic& logic, const RespawnRow& row, const Ground& at) {
  const Enemy plant = logic.Data.EnemyOf(row.OriginalEnemyName).PLANT;
  const bool isCoffer = IsCoffer(row.OriginalEnemyName) && plant != Enemy::COFFER_EMPTY;
  if (!isCoffer && !engine::NameOf(row.OriginalEnemyName).ends_with("_TYPE_PON")) return false;
  const Stage stage = logic.Settings.Loaded.Now;
  logic.ExtraRespawnTable.Grow({.EnemyName = plant, .X = at.X, .Y = at.Y, .Health = kTreasureHealth}, stage, kGrowTime);
  if (isCoffer) logic.RespawnTable.RespawnAtHome(row.RespawnID(), stage, 0);
  return true;
}

/// The foe lives, since the world has begun anew: its weapon grows all the same.
void GrowWeapon(StageLogic& logic, const DropItem& item, Enemy foe, const Ground& at) {
  if (!item.ItemData.IsEquipment()) return;
  const Enemy plant = logic.Data.EnemyOf(foe).PLANT;
  const bool isPlant = plant != foe && plant != Enemy::COFFER_EMPTY;
  logic.ExtraRespawnTable.Grow({.EnemyName = isPlant ? plant : Enemy::BARRICADE_LEAF_GREEN, .X = at.X, .Y = at.Y},
                               logic.Settings.Loaded.Now, kGrowTime);
}

/// Who dropped it comes back: a coffer or stone door where it belongs, all others here.
void GrowSlain(StageLogic& logic, const DropItem& item, const Ground& at) {
  const int id = item.ItemData.RespawnID();
  const auto* row = logic.RespawnTable.FindRow(id);
  if (!row || GrowTreasure(logic, *row, at)) return;
  if (row->State() != KillState::KILL) return GrowWeapon(logic, item, row->OriginalEnemyName, at);
  const int speed = item.ItemData.LevelOf(Gift::CROPS_GROW_SPEED);
  const float time = std::max(kGrowTime * std::pow(kTimeOfQuick, static_cast<float>(speed)), kShortest);
  const Stage stage = logic.Settings.Loaded.Now;
  const Enemy enemy = row->OriginalEnemyName;
  if (enemy == Enemy::BARRICADE_STONE_DOOR || IsCoffer(enemy)) {
    logic.RespawnTable.RespawnAtHome(id, stage, time);
  } else {
    logic.RespawnTable.RespawnHere(id, stage, stage, at.X, at.Y, time);
  }
}

/// Gives back the first item that it ate, with all others in it.
void DropEaten(StageLogic& logic, const DropItem& item) {
  const auto& eaten = item.ItemData.EatenRespawnIDs();
  const auto dropName = [&logic](int id) {
    const auto* row = logic.RespawnTable.FindRow(id);
    return row ? row->OriginalDropItemName : ItemName::NONE;
  };
  const auto chosen = std::ranges::find_if(eaten, [&](int id) { return dropName(id) != ItemName::NONE; });
  if (chosen == eaten.end()) return;

  StageLogic::RespawnIDs others{};
  std::copy_if(eaten.begin(), eaten.end(), others.begin(), [&](int id) { return id > 0 && id != *chosen; });
  StageLogic::GiftList gifts{};
  const auto& held = item.ItemData.Gifts();
  std::copy(held.begin() + 1, std::find(held.begin() + 1, held.end(), Gift::NONE), gifts.begin());
  const ObjectLocation& from = item.Location;
  logic.LeaveDropItem({.X = from.X - 1,
                       .Y = from.Y,
                       .StartX = from.X,
                       .FlyTime = engine::Random(0.52f, 1.08f),
                       .EndShiftViewX = Jitter(),
                       .RollToClockwise = true,
                       .PlacedTimeShare = kEatenPlacedShare,
                       .PermitCatch = {.Player = true, .Skillet = true},
                       .ItemData = logic.NewItem(dropName(*chosen), item.ItemData.Soot(), *chosen, gifts, others)},
                      from.FieldIndex);
}

}  // namespace

void GoIntoGround(StageLogic& logic, const DropItem& item) {
  const bool hasRoom = CountEnemy(logic) < kMostEnemies;
  const Ground* at = hasRoom ? FindSummonGround(logic, item.Location.X, item.Location.Y) : nullptr;
  if (!at) return logic.LeftThings.GoBack(item.ItemData, true);
  const int soil = item.ItemData.Kind().SOIL;
  const Growth harvest = GrowHarvest(logic, item, *at);
  if (harvest == Growth::GROWING) logic.Soil.Consume(soil, item.ItemData.Has(Gift::CROPS_OVER_GROW));
  if (harvest == Growth::NONE) GrowSlain(logic, item, *at);
  DropEaten(logic, item);
  if (harvest == Growth::NONE) logic.Soil.Add(soil);
}

}  // namespace game::stage
