#pragma once

#include "game/forward.h"
#include "thing.h"

namespace GameSystem::World2D::Stage::View {

/// The chest. It opens for whoever stands before it, as long as something goes in.
class ItemBank {
 public:
  explicit ItemBank(engine::Node& world);

  void FollowStage(const Logic::LogicRoot& logic);
  void FollowStep(const Logic::LogicRoot& logic);
  void FollowContent(const Logic::LogicRoot& logic);

 private:
  void Open(bool open);

  Thing coffer_;
  bool opened_ = false;
};

}  // namespace GameSystem::World2D::Stage::View
