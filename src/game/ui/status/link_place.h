#pragma once

#include <string>

#include "game/forward.h"

namespace game::ui {

/// The stage on which the linked sword is to be found, or the bag. Nothing before the story has begun.
std::string WhereIsTheLink(const UIRoot& ui);

}  // namespace game::ui
