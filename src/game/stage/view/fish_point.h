#pragma once

#include "engine/slots.h"
#include "thing.h"

namespace game::stage::view {

/// A fish as a shadow in the water, and the mark that it has noticed the float.
struct ShownFish {
  ShownFish(engine::Node& world, int index);

  Thing Fish;
  Thing Caution;
};

class FishPoint {
 public:
  explicit FishPoint(engine::Node& world) : shown_(world) {}

  void FollowStage(const StageLogic& logic);
  void Caution(int fishIndex);
  void Hide(int fishIndex);

 private:
  engine::Slots<ShownFish, 8> shown_;  // each shows the fish of the same number
};

}  // namespace game::stage::view
