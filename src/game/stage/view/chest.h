#pragma once

#include "thing.h"

namespace game::stage::view {

/// The chest as it is seen. It opens as the player comes, and shuts as he leaves or fills it.
class Chest {
 public:
  explicit Chest(engine::Node& world);

  void FollowStage(const StageLogic& logic);
  void FollowStep(const StageLogic& logic);
  void FollowContent(const StageLogic& logic);

 private:
  void Open(bool isOpen);

  Thing chest_;
  bool isOpen_ = false;
};

}  // namespace game::stage::view
