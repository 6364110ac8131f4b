#pragma once

#include <string>
#include <string_view>

#include "engine/current.h"
#include "engine/instance.h"
#include "engine/tween.h"
#include "game/forward.h"
#include "game/paper/air.h"
#include "game/paper/backdrop.h"

namespace game::world {

/// What the art calls the land of an area ("ash", "forest"), or `own`, the land that a stage has of its own.
std::string_view LandOf(StageCategory area, std::string_view own);

/// The land behind the stage: it drifts against the player's steps, and sinks out of sight when he leaves a field,
/// whether the camera goes up or down with him.
class Background : public engine::Current<Background> {
 public:
  Background();

  /// Within an area the new land appears where the one before was, which fades away. Else it is out of sight at first.
  void Load(StageCategory newCategory, std::string_view own);
  void Center();  ///< at its usual height at once; its drift stays
  void ScrollFieldOut(float seconds);
  void ScrollFieldIn(float seconds);
  void ScrollForward(float seconds) { Drift(seconds, -1); }
  void ScrollBackward(float seconds) { Drift(seconds, 1); }

 private:
  struct Picture {
    explicit Picture(std::string_view land);

    paper::Backdrop Land;
    engine::Tween X{Land, &engine::Node::X};
    engine::Tween Y{Land, &engine::Node::Y};
    engine::Tween Alpha{Land, &engine::Node::Alpha};
  };

  void Slide(float seconds, float from, float to, const engine::Curve& curve);
  void Drift(float seconds, float distance);

  engine::Instance<Picture>& Now() { return pictures_[now_]; }

  StageCategory stageCategory_{};
  std::string own_;
  engine::Instance<Picture> pictures_[2];
  int now_ = 0;
  paper::Air air_;
  paper::Rain rain_;
};

}  // namespace game::world
