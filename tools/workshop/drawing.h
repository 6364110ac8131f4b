#pragma once

#include <optional>

#include "engine/frame.h"
#include "engine/touch.h"
#include "game/core/names.h"

/// What a finger did to the map: a tap (`NONE`) or a flick that began on a cell.
struct Stroke {
  int X, Y;
  ENUM::ActionKey Flick;
};

/// While the map is drawn, all fingers belong to it.
class Drawing {
 public:
  Drawing();

  std::optional<Stroke> Take();  ///< what was done since the last call

 private:
  void Event_Press(const engine::Touch& finger);
  void Event_Release(const engine::Touch& finger);

  std::optional<Stroke> stroke_;
  engine::TouchArea area_;
  engine::Frame across_, down_;  // guide lines through the last cell
};
