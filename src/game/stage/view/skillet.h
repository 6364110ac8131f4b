#pragma once

#include "engine/tween.h"
#include "game/forward.h"
#include "game/paper/effect.h"

namespace game::stage::view {

/// The skillet on its fire. Its lid is on while there is something in it.
class Skillet {
 public:
  explicit Skillet(engine::Node& world);

  void FollowSkillet(const StageLogic& logic);
  void FollowContent(const StageLogic& logic);
  void StartCooking();
  void EndCooking() { Shake(); }  ///< the lid comes off when the content goes

 private:
  void Shake();

  engine::Node place_;
  paper::Effect fire_;
  paper::Effect body_;
  engine::Tween shake_{body_, &engine::Node::X};
  bool isShut_ = false;
};

}  // namespace game::stage::view
