#pragma once

#include "engine/geometry.h"

namespace game::ui {

// The interface counts in layout units from the middle of the screen: 160 across, and as many up as the screen is high.

float LayoutHeight();                            ///< of the screen, in whole units; at least 240
float SafeTop();                                 ///< the upper edge, below a notch
engine::Point ToLayout(engine::Point pixel);     ///< a place on the screen
engine::Point ToInterface(engine::Point place);  ///< a place of the world, as it is seen on the screen

}  // namespace game::ui
