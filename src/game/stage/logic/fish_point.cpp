#include "fish_point.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_stage.h"
#include "logic_root.h"

namespace game::stage {

void Fish::Fished() {
  FishName = {};
  Location.Remove();
}

void FishPoint::Load(const DataAsset_Field& field) {
  FishList = {};
  count_ = 0;
  for (const DataAsset_FieldEnemy& enemy : field.ENEMY) {
    if (enemy.ID < Enemy::IMITATION_FISH_A || enemy.ID > Enemy::IMITATION_SHARK) continue;
    const auto* row = logic_.RespawnTable.FindTable(enemy.RESPAWN_ID);
    const ObjectLocation place = ObjectLocation::OnGround(logic_.Field, enemy.X, enemy.Y);
    if (!row || row->EnemyName() == Enemy::NONE || !place.Exist()) continue;
    if (count_ == static_cast<int>(FishList.size())) return engine::LogError("OverCountLength");
    FishList[static_cast<std::size_t>(count_++)] = {enemy.ID, enemy.RESPAWN_ID, place};
  }
}

int FishPoint::FindFish(int x, int y) const {
  const auto found = std::ranges::find_if(FishList, [&](const Fish& fish) { return fish.Location.OnStand(x, y); });
  return found == FishList.end() ? -1 : static_cast<int>(found - FishList.begin());
}

}  // namespace game::stage
