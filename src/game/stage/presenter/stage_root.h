#pragma once

#include <memory>

#include "game/stage/logic/stage_logic.h"

namespace engine {
class Node;
}

namespace game::stage {

engine::Listener MakeLogicReceiver(StageLogic& logic, view::ViewRoot& view);

/// The loaded stage: its rules and what is seen of it.
class StageRoot {
 public:
  StageRoot(SharedRoot& shared, ActorRoot& actors, engine::Node& world);

  ~StageRoot();

  StageLogic Logic;

 private:
  const std::unique_ptr<view::ViewRoot> view_;  // a pointer, so that few sources include the views
  const engine::Listener logicReceiver_;

 public:
  view::ViewRoot& View;
};

}  // namespace game::stage
