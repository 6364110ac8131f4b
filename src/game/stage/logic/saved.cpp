// How the state of the stages is read from a saved game, and written to it.

#include <algorithm>
#include <optional>

#include "chest.h"
#include "game/core/save/save_data.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "left_things.h"
#include "respawn_table.h"
#include "soil.h"
#include "stage_settings.h"
#include "warp_memory.h"

namespace game::stage {

namespace {

/// The record tells only what has happened: whoever has always lived where it belongs stays 0. The place counts only
/// for an enemy that has come back.
void Write(const RespawnRow& row, save::RespawnTable_BinaryData& record) {
  const auto id = static_cast<std::size_t>(row.RespawnID());
  const int state = static_cast<int>(row.State());
  if (id == 0 || (record.IntState[id] == state && row.State() != KillState::RESPAWN)) return;
  record.IntState[id] = state;
  record.IntStageName[id] = row.StageName();
  record.X[id] = row.X();
  record.Y[id] = row.Y();
}

/// The warp points of the first version. The record knows them by these places, and all later ones by their stages.
constexpr Stage kFirstPoints[] = {Stage::ASH_DRIFT_02, Stage::LOBBY,     Stage::FOREST_06, Stage::FOREST_12,
                                  Stage::CASTLE_08,    Stage::CASTLE_15, Stage::BEACH_05,  Stage::MAGMINE_07,
                                  Stage::MAGMINE_14,   Stage::BAMBOO_05, Stage::TOWER_09,  Stage::TOWER_18,
                                  Stage::BOTTOM_02,    Stage::VOID_02};

/// Its place among the first ones, if it is one of them.
std::optional<std::size_t> PlaceOf(const WarpPoint& point) {
  const auto* const found = std::ranges::find(kFirstPoints, point.StageName);
  if (found == std::end(kFirstPoints)) return std::nullopt;
  return static_cast<std::size_t>(found - kFirstPoints);
}

void Read(const save::WarpPoint_BinaryData& record, WarpMemory& points) {
  for (WarpPoint& point : points.Data) {
    const auto place = PlaceOf(point);
    point.Remembered = place ? record.UnlockedWarpPoint[*place]
                             : point.Exists() && std::ranges::count(record.UnlockedStage, point.StageName) > 0;
  }
}

/// Stages that only a later version of the game knows stay in the record.
void Write(const WarpMemory& points, save::WarpPoint_BinaryData& record) {
  const auto known =
      std::ranges::remove_if(record.UnlockedStage, [](Stage stage) { return !engine::NameOf(stage).empty(); });
  std::ranges::fill(known, Stage::NONE);
  auto next = known.begin();
  for (const WarpPoint& point : points.Data) {
    if (const auto place = PlaceOf(point)) {
      record.UnlockedWarpPoint[*place] = point.Remembered;
    } else if (point.Remembered && next != known.end()) {
      *next++ = point.StageName;
    }
  }
}

}  // namespace

void StageLogic::Connect(save::SaveData& save) {
  const save::Property_BinaryData& property = save.Property.CacheData();
  Settings.Loaded.CompletedGameCount = property.CompletedGameCount;
  Soil.Load(property.Nutrient);

  RespawnTable.LoadAll();
  const save::RespawnTable_BinaryData& enemies = save.RespawnTable.CacheData();
  for (auto& row : RespawnTable.Rows) {
    const auto id = static_cast<std::size_t>(row.RespawnID());
    if (id > 0) row.Load(enemies.IntState[id], enemies.IntStageName[id], enemies.X[id], enemies.Y[id]);
  }
  save.RespawnTable.FillIn = [this](save::RespawnTable_BinaryData& record) {
    for (const auto& row : RespawnTable.Rows) Write(row, record);
  };

  Things.WarpMemory.Load();
  Read(save.WarpPoint.CacheData(), Things.WarpMemory);
  save.WarpPoint.FillIn = [this](save::WarpPoint_BinaryData& record) { Write(Things.WarpMemory, record); };

  std::vector<LeftThing> left;
  for (auto& file : save.LeftThings.Files) {
    const save::LeftThing_BinaryData& thing = file.CacheData();
    if (thing.ItemName == ItemName::NONE) continue;
    left.push_back(
        {thing.Item(Data), thing.StageName, thing.X, thing.Y, thing.IsInSkillet, thing.RestTime, thing.Stays});
  }
  // Games that an earlier version saved have the rabbit's sword only in this record, when it lies on a stage.
  const save::TrackUsagiLink_BinaryData& link = save.TrackUsagiLink.CacheData();
  const auto isLinked = [](const LeftThing& thing) { return thing.ItemData.Has(Gift::USAGI_LINK); };
  const bool isOnStage = !link.RemovedThisWorld && !link.FindInInventory && !link.FindInItemBank &&
                         property.NowStageNumber != Stage::INTRODUCTION;  // there he has none yet
  if (isOnStage && std::ranges::none_of(left, isLinked)) {
    left.push_back({link.Item(Data), link.FindStageName, link.FindX, link.FindY});
  }
  LeftThings.Load(std::move(left));
  save.LeftThings.FillIn = [this] {
    std::vector<save::LeftThing_BinaryData> records;
    for (const LeftThing& thing : LeftThings.All()) {
      save::LeftThing_BinaryData& record = records.emplace_back();
      record.Item(thing.ItemData);
      record.StageName = thing.StageName;
      record.X = thing.X;
      record.Y = thing.Y;
      record.IsInSkillet = thing.IsInSkillet;
      record.RestTime = thing.TimeLeft;
      record.Stays = thing.Stays;
    }
    return records;
  };

  for (std::size_t i = 0; i < Things.Chest.ItemData.size(); ++i)
    Things.Chest.ItemData[i] = save.Chest.CacheData(static_cast<int>(i)).Item(Data);
  save.Chest.FillIn([this](int slot, save::ItemBank_BinaryData& record) {
    record.Item(Things.Chest.ItemData[static_cast<std::size_t>(slot)]);
  });
}

}  // namespace game::stage
