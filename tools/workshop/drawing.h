#pragma once

#include <optional>
#include <string>

#include "engine/touch.h"
#include "game/forward.h"
#include "stage_text.h"

/// What a finger did to the map: a tap (`NONE`) or a flick that began on a cell.
struct Stroke {
  int X, Y;
  game::ActionKey Flick;
};

/// Changes a map as the finger said: a tap lays earth, and makes earth stone, stone water, water earth; a flick up or
/// down moves the cell, one aside takes it away. Answers what it did, or what stands against it.
std::string Lay(StageText& map, const Stroke& stroke);

/// The map's cells and signs over the stage, seen from afar. While it is there, the camera and all fingers belong to
/// it.
class Drawing : engine::Node {
 public:
  explicit Drawing(StageText map);

  void Over(StageText map);         ///< a game that was built after it; it goes on looking at the same place
  void Move(int across, int down);  ///< the view, by cells
  void Look() const;                ///< takes the camera
  std::optional<Stroke> Take();     ///< what was done since the last call

 private:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;
  void OnFingerUp(const engine::Touch& finger);

  StageText map_;
  engine::Point camera_;
  std::optional<Stroke> stroke_;
  engine::TouchArea area_;
};
