// What is kept of the stages between two games.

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
  for (std::size_t i = 0; i < StageObject.WarpMemory.Data.size(); ++i) {
    StageObject.WarpMemory.Data[i].Memoried = save.WarpPoint.CacheData().UnlockedWarpPoint[i];
  }
  save.WarpPoint.Live = [this](WarpPoint_BinaryData& record) {
    record.UnlockedWarpPoint = StageObject.WarpMemory.ToJsonSaveBoolList();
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
