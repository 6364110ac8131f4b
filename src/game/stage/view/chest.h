#pragma once

#include "thing.h"

namespace game::stage::view {

/// The chest. It opens for whoever stands before it, as long as something goes in.
class Chest {
 public:
  explicit Chest(engine::Node& world);

  void FollowStage(const StageLogic& logic);
  void FollowStep(const StageLogic& logic);
  void FollowContent(const StageLogic& logic);

 private:
  void Open(bool open);

  Thing coffer_;
  bool opened_ = false;
};

}  // namespace game::stage::view
