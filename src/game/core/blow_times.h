#pragma once

#include <vector>

namespace game {

struct DataAsset_Ability;

/// When the shots of an ability are fired: seconds from the start of its attack at normal speed, in order.
std::vector<float> BlowTimes(const DataAsset_Ability& ability);

}  // namespace game
