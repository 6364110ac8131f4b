#pragma once

#include "game/paper/effect.h"

namespace engine {
class Picture;
}

namespace game::player::view {

/// A thing that the player has batted away. It flies in an arc to its target.
class SwingReflection : engine::Component {
 public:
  SwingReflection();

  /// From one cell to another.
  void Play(const engine::Picture* picture, float seconds, int startX, int endX, int startY, int endY, float scale);
  void Hide();

 private:
  void OnFrame(float seconds) override;
  void Show(float share);

  paper::Effect item_;
  engine::Point start_, end_;
  float top_ = 0;
  float time_ = 0, seconds_ = 0;
};

}  // namespace game::player::view
