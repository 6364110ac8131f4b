// What is kept of the stages between two games.

#include <algorithm>

#include "game/core/data_asset_root.h"
#include "game/core/save/binary_save_data.h"
#include "logic_root.h"

namespace GameSystem::World2D::Stage::Logic {

using namespace Singleton::BinarySaveData;
using RespawnTable::KillState;

namespace {

void Tell(const RespawnTable::Table& row, RespawnTable_BinaryData& record) {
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

/// Stored games know each stone by its place in a row. The first ones keep theirs when more come between them; those
/// take the free places.
std::array<std::size_t, STATIC::WARP_POINT_LENGTH> PlacesOf(const StageObject::WarpMemory::WarpMemory& memory) {
  using enum ENUM::Stage;
  constexpr ENUM::Stage kFirst[] = {ASH_DRIFT_02, LOBBY,      FOREST_06, FOREST_12, CASTLE_08, CASTLE_15, BEACH_05,
                                    MAGMINE_07,   MAGMINE_14, BAMBOO_05, TOWER_09,  TOWER_18,  BOTTOM_02, VOID_02};
  std::array<std::size_t, STATIC::WARP_POINT_LENGTH> places{};
  std::array<bool, STATIC::WARP_POINT_LENGTH> isTaken{};
  const auto own = [&](std::size_t i) {
    return static_cast<std::size_t>(std::ranges::find(kFirst, memory.Data[i].StageName) - std::begin(kFirst));
  };
  for (std::size_t i = 0; i < places.size(); ++i) {
    places[i] = own(i);
    if (places[i] < std::size(kFirst)) isTaken[places[i]] = true;
  }
  for (std::size_t i = 0; i < places.size(); ++i) {
    if (places[i] < std::size(kFirst)) continue;
    places[i] = static_cast<std::size_t>(std::ranges::find(isTaken, false) - isTaken.begin());
    isTaken[places[i]] = true;
  }
  return places;
}

}  // namespace

void LogicRoot::Connect(BinarySaveData& save) {
  const Property_BinaryData& property = save.Property.CacheData();
  Primary.Infomation.ComplatedGameCount = property.CompletedGameCount;
  Primary.UIMapView.OptionMapDisplay = property.OptionMapDisplay;
  Nutrient.LoadSaveData(property.Nutrient);

  RespawnTable.OneTimeInitialize();
  const RespawnTable_BinaryData& enemies = save.RespawnTable.CacheData();
  for (auto& row : RespawnTable.TableList) {
    const auto id = static_cast<std::size_t>(row.RespawnID());
    if (id > 0) row.LoadSaveData(enemies.IntState[id], enemies.IntStageName[id], enemies.X[id], enemies.Y[id]);
  }
  save.RespawnTable.Live = [this](RespawnTable_BinaryData& record) {
    for (const auto& row : RespawnTable.TableList) Tell(row, record);
  };

  StageObject.WarpMemory.Load();
  const auto places = PlacesOf(StageObject.WarpMemory);
  for (std::size_t i = 0; i < places.size(); ++i) {
    StageObject.WarpMemory.Data[i].Memoried = save.WarpPoint.CacheData().UnlockedWarpPoint[places[i]];
  }
  save.WarpPoint.Live = [this, places](WarpPoint_BinaryData& record) {
    const auto memoried = StageObject.WarpMemory.ToJsonSaveBoolList();
    for (std::size_t i = 0; i < places.size(); ++i) record.UnlockedWarpPoint[places[i]] = memoried[i];
  };

  for (std::size_t i = 0; i < StageObject.ItemBank.ItemData.size(); ++i) {
    const SavedItem& item = save.ItemBank.CacheData(static_cast<int>(i));
    StageObject.ItemBank.ItemData[i].Load(item.ItemName, item.HP, item.OverHeal, item.CountSoot, item.ThisRespawnID,
                                          item.EatedRespawnID, item.IntEnchants, Data);
  }
  save.ItemBank.Live([this](int slot, ItemBank_BinaryData& record) {
    record.Item(StageObject.ItemBank.ItemData[static_cast<std::size_t>(slot)]);
  });
}

}  // namespace GameSystem::World2D::Stage::Logic
