#pragma once

#include "canvas.h"
#include "screen.h"

namespace engine {

/// All that a game runs on: its time, its screen, its fingers. A window shows it to a player, a session to a test.
class Program {
 public:
  explicit Program(Point size) : Screen(size) {}

  engine::Loop Loop;
  engine::Screen Screen;
  engine::Canvas Canvas;

  void Step();  ///< 1/60 s: touches, components, delayed calls, removal
  void Draw() { Screen.Draw(Canvas); }
};

}  // namespace engine
