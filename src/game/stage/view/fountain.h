#pragma once

#include "engine/tween.h"
#include "game/paper/figure.h"
#include "thing.h"

namespace game::stage::view {

/// The water in which things are washed, and in which whoever stands there sees himself.
class Fountain {
 public:
  explicit Fountain(engine::Node& world);

  void FollowStage(const StageLogic& logic);
  void FollowStep(const StageLogic& logic);

 private:
  Thing body_;
  engine::Node mirror_;  // between the jets
  paper::Figure head_;
  engine::Tween fade_{mirror_, &engine::Node::Alpha};
  bool mirrored_ = false;
};

}  // namespace game::stage::view
