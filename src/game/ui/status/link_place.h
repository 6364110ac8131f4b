#pragma once

#include <string>

#include "game/forward.h"

namespace game::ui {

/// Where the rabbit's sword is: the name of a stage, or of the bag. Empty in the first stage, before the hero has it.
std::string WhereIsTheLink(const UIRoot& ui);

}  // namespace game::ui
