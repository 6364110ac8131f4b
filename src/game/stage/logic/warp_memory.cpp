#include "warp_memory.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "stage_logic.h"

namespace game::stage {

void WarpMemory::Load() {
  auto next = Data.begin();
  for (const DataAsset_Stage& stage : logic_.Data.Stages) {
    if (!stage.FIELD.MONUMENT.Exists() && !stage.FIELD.RECALL_POINT.Exists()) continue;
    if (next == Data.end()) return engine::LogError("OverCountLength");
    (next++)->StageName = stage.STAGE_ID;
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
