#pragma once

#include <string>

#include "game/forward.h"

namespace game::ui {

/// The name of the stage where the rabbit's sword lies, or of the bag. Empty in the very first stage.
std::string WhereIsTheLink(const UIRoot& ui);

}  // namespace game::ui
