#pragma once

#include <optional>
#include <string>

#include "engine/touch.h"
#include "game/forward.h"
#include "stage_text.h"

/// A tap on a cell of the map, or a flick that began there.
struct Stroke {
  int X, Y;
  game::ActionKey Flick;  ///< `NONE`: a tap
};

/// Changes a map: a tap lays earth, and makes earth stone, stone water, water earth; a flick up or down moves the cell,
/// one aside takes it away. Returns what it did, or why it could not.
std::string Lay(StageText& map, const Stroke& stroke);

/// Shows the cells and signs of the map over the stage, seen from afar, and takes the strokes that change them. While
/// it is there, it moves the camera and takes all touches.
class Drawing : engine::Node {
 public:
  explicit Drawing(StageText map);

  void Follow(StageText map);       ///< the game was built anew
  void Move(int across, int down);  ///< the camera, by cells
  void Look() const;                ///< places the camera
  std::optional<Stroke> Take();     ///< the last stroke, once

 private:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;
  void OnFingerUp(const engine::Touch& finger);

  StageText map_;
  engine::Point camera_;
  std::optional<Stroke> stroke_;
  engine::TouchArea area_;
};
