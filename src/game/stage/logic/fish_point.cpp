#include "fish_point.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/classify.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_stage.h"
#include "respawn_table.h"

namespace game::stage {

void Fish::TakeOut() {
  FishName = {};
  Location.Remove();
}

void FishPoint::Load(const DataAsset_Field& field) {
  FishList = {};
  count_ = 0;
  for (const DataAsset_FieldEnemy& enemy : field.ENEMY) {
    const DataAsset_Enemy& kind = logic_.Data.EnemyOf(enemy.ID);
    if (!kind.IS_FISH) continue;
    const auto* row = logic_.RespawnTable.FindRow(enemy.RESPAWN_ID);
    const ObjectLocation place = ObjectLocation::Find(logic_.Field, enemy.X, enemy.Y);
    if (!row || row->EnemyName() == Enemy::NONE || !place.Exists()) continue;
    if (count_ == static_cast<int>(FishList.size())) return engine::LogError("OverCountLength");
    FishList[static_cast<std::size_t>(count_++)] = {
        enemy.ID, enemy.RESPAWN_ID, place,
        kind.DROP_ITEM_ID != ItemName::NONE && IsEquipment(logic_.Data.ItemOf(kind.DROP_ITEM_ID).ITEM_CATEGORY)};
  }
}

int FishPoint::FindFish(int x, int y) const {
  const auto found = std::ranges::find_if(FishList, [&](const Fish& fish) { return fish.Location.IsAt(x, y); });
  return found == FishList.end() ? -1 : static_cast<int>(found - FishList.begin());
}

}  // namespace game::stage
