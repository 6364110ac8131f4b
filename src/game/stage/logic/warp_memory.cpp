#include "warp_memory.h"

#include <algorithm>
#include <utility>

#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/names/stage.h"
#include "stage_settings.h"

namespace game::stage {

void WarpMemory::Load() {
  if (std::exchange(loaded_, true)) return;
  auto next = Data.begin();
  for (const DataAsset_Stage& stage : logic_.Data.Stages) {
    if (stage.STAGE_ID == Stage::NONE || stage.STAGE_ID == Stage::INTRODUCTION) continue;  // nobody returns there
    if (stage.FIELD.empty()) continue;
    for (const DataAsset_Cell& cell : {stage.FIELD[0].MONUMENT, stage.FIELD[0].RECALL_POINT}) {
      if (!cell.Exists()) continue;
      if (next == Data.end()) return engine::LogError("OverCountLength");
      *next++ = {stage.STAGE_ID, cell.X, cell.Y, false, logic_.Settings.Loaded.ToText(stage.STAGE_ID)};
    }
  }
}

WarpPoint* WarpMemory::Find(Stage stage) {
  const auto found = std::ranges::find(Data, stage, &WarpPoint::StageName);
  return found == Data.end() || !found->Exists() ? nullptr : &*found;
}

void WarpMemory::Reset() {
  for (auto& point : Data) point.Remembered = &point == Data.data();
}

}  // namespace game::stage
