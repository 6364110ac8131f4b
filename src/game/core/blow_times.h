#pragma once

#include <vector>

namespace game {

struct DataAsset_Ability;

/// When the shots of an ability are fired, in order: seconds from the start of the attack, at normal speed.
std::vector<float> BlowTimes(const DataAsset_Ability& ability);

}  // namespace game
