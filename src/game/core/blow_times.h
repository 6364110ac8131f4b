#pragma once

#include <vector>

namespace game {

struct DataAsset_Ability;

/// When the blows of an ability fall, or its shots are fired, in order: seconds from the start of the attack, at normal
/// speed.
std::vector<float> BlowTimes(const DataAsset_Ability& ability);

}  // namespace game
