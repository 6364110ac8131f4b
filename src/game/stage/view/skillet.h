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
  void EndCooking();  ///< the meal leaves it now, so the lid comes off
  void CancelCooking();

 private:
  void Play(std::string_view state, bool isShut);
  void Shake();

  engine::Node place_;
  paper::Effect fire_;
  paper::Effect body_;
  engine::Tween shake_{body_, &engine::Node::X};
  bool isShut_ = false;
};

}  // namespace game::stage::view
