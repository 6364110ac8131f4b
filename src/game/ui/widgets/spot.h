#pragma once

#include "engine/geometry.h"

namespace game::ui {

float LayoutHeight();                            ///< of the screen, at least 240; a whole number
float SafeTop();                                 ///< its upper edge, below a notch
engine::Point ToLayout(engine::Point pixel);     ///< from the middle of the screen
engine::Point ToInterface(engine::Point place);  ///< where a place of the world lies over the screen

}  // namespace game::ui
