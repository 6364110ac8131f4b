#pragma once

#include "object_location.h"

namespace game::stage {

/// The last sword. It can be pulled out of the ground once the last keeper is dead.
class LastPullSword {
 public:
  void FollowStage(const StageLogic& logic);
  void Activate() { isActive_ = true; }
  bool IsActive() const { return isActive_; }

  ObjectLocation Location;

 private:
  bool isActive_ = false;
};

}  // namespace game::stage
