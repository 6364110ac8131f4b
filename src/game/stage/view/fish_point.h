#pragma once

#include "engine/slots.h"
#include "game/forward.h"
#include "thing.h"

namespace game::stage::view {

/// A fish as a shadow in the water, and the mark when it bites.
struct FishMold {
  FishMold(engine::Node& world, int index);

  Thing Fish;
  Thing Caution;
};

class FishPoint {
 public:
  explicit FishPoint(engine::Node& world) : molds_(world) {}

  void FollowStage(const LogicRoot& logic);
  void Caution(int modelIndex);
  void Hide(int modelIndex);

 private:
  engine::Slots<FishMold, 8> molds_;  // each shows the fish of the same number
};

}  // namespace game::stage::view
