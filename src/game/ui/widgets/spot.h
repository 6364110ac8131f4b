#pragma once

#include "engine/geometry.h"

namespace game::ui {

// The interface counts in layout units from the middle of the screen, which is at least 160 wide and 240 high.

float LayoutHeight();                         ///< of the screen, in whole units; at least 240
float SafeTop();                              ///< the upper edge, below a notch
engine::Point ToLayout(engine::Point pixel);  ///< a place on the screen

}  // namespace game::ui
