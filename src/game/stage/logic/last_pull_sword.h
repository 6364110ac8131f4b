#pragma once

#include "object_location.h"

namespace game::stage {

/// The last sword, at the bottom of the world. It can be pulled out once its keeper is dead.
class LastPullSword {
 public:
  void FollowStage(const StageLogic& logic);
  bool Activate();  ///< false when it was active already
  bool IsActive() const { return active_; }

  ObjectLocation Location;

 private:
  bool active_ = false;
};

}  // namespace game::stage
