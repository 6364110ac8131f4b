#pragma once

#include "engine/tween.h"
#include "game/paper/figure.h"
#include "thing.h"

namespace game::stage::view {

/// The fountain, with the reflection of the player who stands there.
class Fountain {
 public:
  explicit Fountain(engine::Node& world);

  void FollowStage(const StageLogic& logic);
  void FollowPlayer(const StageLogic& logic, const player::Inventory& bag);  ///< where he is, and what he wears

 private:
  Thing body_;
  engine::Node mirror_;  // shows only what lies between the jets
  paper::Figure reflection_;
  engine::Tween fade_{mirror_, &engine::Node::Alpha};
};

}  // namespace game::stage::view
