#pragma once

#include <optional>
#include <string>

#include "engine/frame.h"
#include "engine/touch.h"
#include "game/core/names.h"

class StageText;

/// What a finger did to the map: a tap (`NONE`) or a flick that began on a cell.
struct Stroke {
  int X, Y;
  ENUM::ActionKey Flick;
};

/// Changes a map as the finger said: a tap lays earth, and makes earth stone, stone water, water earth; a flick up or
/// down moves the cell, one aside takes it away. Answers what stands against it, if anything does.
std::string Lay(StageText& map, const Stroke& stroke);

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
