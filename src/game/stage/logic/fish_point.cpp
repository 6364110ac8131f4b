#include "fish_point.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/classify.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "respawn_table.h"

namespace game::stage {

void FishPoint::Load(const DataAsset_Field& field) {
  FishList = {};
  auto next = FishList.begin();
  for (const DataAsset_FieldEnemy& enemy : field.ENEMY) {
    const DataAsset_Enemy& kind = logic_.Data.EnemyOf(enemy.ID);
    if (!kind.IS_FISH) continue;
    const auto* row = logic_.RespawnTable.FindRow(enemy.RESPAWN_ID);  // only it tells whether the fish was caught
    const ObjectLocation place = ObjectLocation::Find(logic_.Ground, enemy.X, enemy.Y);
    if (!row || row->EnemyName() == Enemy::NONE) continue;
    if (next == FishList.end()) return engine::LogError("OverCountLength");
    const bool isWeapon =
        kind.DROP_ITEM_ID != ItemName::NONE && IsEquipment(logic_.Data.ItemOf(kind.DROP_ITEM_ID).ITEM_CATEGORY);
    *next++ = {enemy.ID, enemy.RESPAWN_ID, place, isWeapon};
  }
}

int FishPoint::FindFish(int x, int y) const {
  const auto found = std::ranges::find_if(FishList, [&](const Fish& fish) { return fish.Location.IsAt(x, y); });
  return found == FishList.end() ? -1 : static_cast<int>(found - FishList.begin());
}

}  // namespace game::stage
