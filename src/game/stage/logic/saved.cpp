// What is kept of the stages between two games.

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

using namespace save;

namespace {

void Tell(const RespawnRow& row, save::RespawnTable_BinaryData& record) {
  const auto id = static_cast<std::size_t>(row.RespawnID());
  const int state = static_cast<int>(row.State());
  const bool moved = row.State() == KillState::RESPAWN &&
                     (record.IntStageName[id] != row.StageName() || record.X[id] != row.X() || record.Y[id] != row.Y());
  if (id == 0 || (record.IntState[id] == state && !moved)) return;
  record.IntState[id] = state;
  record.IntStageName[id] = row.StageName();
  record.X[id] = row.X();
  record.Y[id] = row.Y();
}

/// These stones have their places in a row, in each version.
constexpr Stage kFirstStones[] = {Stage::ASH_DRIFT_02, Stage::LOBBY,     Stage::FOREST_06, Stage::FOREST_12,
                                  Stage::CASTLE_08,    Stage::CASTLE_15, Stage::BEACH_05,  Stage::MAGMINE_07,
                                  Stage::MAGMINE_14,   Stage::BAMBOO_05, Stage::TOWER_09,  Stage::TOWER_18,
                                  Stage::BOTTOM_02,    Stage::VOID_02};

/// Nothing when the record names the stone's stage.
std::optional<std::size_t> PlaceOf(Stage stage) {
  const auto* const found = std::ranges::find(kFirstStones, stage);
  if (found == std::end(kFirstStones)) return std::nullopt;
  return static_cast<std::size_t>(found - kFirstStones);
}

void Recall(const save::WarpPoint_BinaryData& record, WarpMemory& stones) {
  for (auto& stone : stones.Data) {
    const auto place = PlaceOf(stone.StageName);
    stone.Remembered = place ? record.UnlockedWarpPoint[*place]
                             : stone.Exists() && std::ranges::count(record.UnlockedStage, stone.StageName) > 0;
  }
}

/// The stones of a later version stay in the record.
void Tell(const WarpMemory& stones, save::WarpPoint_BinaryData& record) {
  const auto known =
      std::ranges::remove_if(record.UnlockedStage, [](Stage stage) { return !engine::NameOf(stage).empty(); });
  std::ranges::fill(known, Stage::NONE);
  auto next = known.begin();
  for (const auto& stone : stones.Data) {
    if (const auto place = PlaceOf(stone.StageName)) {
      record.UnlockedWarpPoint[*place] = stone.Remembered;
    } else if (stone.Remembered && next != known.end()) {
      *next++ = stone.StageName;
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
    for (const auto& row : RespawnTable.Rows) Tell(row, record);
  };

  Things.WarpMemory.Load();
  Recall(save.WarpPoint.CacheData(), Things.WarpMemory);
  save.WarpPoint.FillIn = [this](save::WarpPoint_BinaryData& record) { Tell(Things.WarpMemory, record); };

  std::vector<LeftThing> left;
  for (auto& file : save.LeftThings.Files) {
    const save::LeftThing_BinaryData& thing = file.CacheData();
    if (thing.ItemName == ItemName::NONE) continue;
    left.push_back(
        {thing.Item(Data), thing.StageName, thing.X, thing.Y, thing.IsInSkillet, thing.RestTime, thing.Stays});
  }
  // Earlier versions told only here where the rabbit's sword lies.
  const save::TrackUsagiLink_BinaryData& link = save.TrackUsagiLink.CacheData();
  const auto isLinked = [](const LeftThing& thing) { return thing.ItemData.Has(Gift::USAGI_LINK); };
  const bool lies = !link.RemovedThisWorld && !link.FindInInventory && !link.FindInItemBank &&
                    property.NowStageNumber != Stage::INTRODUCTION;
  if (lies && std::ranges::none_of(left, isLinked))
    left.push_back({link.Item(Data), link.FindStageName, link.FindX, link.FindY});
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
