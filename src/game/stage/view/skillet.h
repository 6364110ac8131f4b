#pragma once

#include "engine/tween.h"
#include "game/forward.h"
#include "game/paper/effect.h"

namespace game::stage::view {

/// The pan on its fire. It is shut while something is in it.
class Skillet {
 public:
  explicit Skillet(engine::Node& world);

  void FollowSkillet(const StageLogic& logic);
  void FollowContent(const StageLogic& logic);
  void StartCooking();
  void EndCooking();
  void CancelCooking();

 private:
  void Shut(bool shut, std::string_view state);
  void Shake();

  engine::Node place_;
  paper::Effect fire_;
  paper::Effect body_;
  engine::Tween shake_{body_, &engine::Node::X};
  bool shut_ = false;
};

}  // namespace game::stage::view
