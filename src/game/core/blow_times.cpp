#include "blow_times.h"

#include <algorithm>

#include "data_asset_ability.h"
#include "engine/number.h"

namespace game {

std::vector<float> BlowTimes(const DataAsset_Ability& ability) {
  std::vector<float> times;
  for (const DataAsset_Shot& shot : ability.SHOT) times.push_back(engine::Seconds(shot.TRIGGER_FRAME));
  std::ranges::sort(times);
  return times;
}

}  // namespace game
