#pragma once

#include "game/core/names.h"
#include "game/forward.h"
#include "game/paper/ground.h"
#include "water.h"

namespace GameSystem::World2D::Stage::View {

/// The ground of the loaded stage.
class GroundMold {
 public:
  explicit GroundMold(engine::Node& world);

  void Load(const Logic::LogicRoot& logic);
  void SetVisualize() { ground_.Visible(true); }
  void SetUnvisible() { ground_.Visible(false); }  ///< with its water

 private:
  paper::Ground ground_;
  Water water_{ground_};
};

}  // namespace GameSystem::World2D::Stage::View
