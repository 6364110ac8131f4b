#pragma once

#include "game/paper/effect.h"
namespace engine {
class Picture;
}

namespace game::player::view {

/// What he has batted away, in an arc to whom it will hit, and past him.
class SwingReflection : engine::Component {
 public:
  SwingReflection();

  void Play(const engine::Picture* sprite, float seconds, int startX, int endX, int startY, int endY, float height,
            float viewSpriteScale);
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
