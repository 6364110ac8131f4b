#pragma once

#include "game/forward.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/view/view_root.h"

namespace GameSystem::World2D::Stage::Mediator {

engine::Listener MakeLogicReceiver(Logic::LogicRoot& logic, View::ViewRoot& view);

/// The loaded stage: its rules and what is seen of it.
class MediatorRoot {
 public:
  MediatorRoot(Singleton::SingletonRoot& singleton, PhantomObject::PhantomObjectRoot& phantom, engine::Node& world);

  Stage::Logic::LogicRoot Logic;
  Stage::View::ViewRoot View;
  const engine::Listener LogicReceiver;
};

}  // namespace GameSystem::World2D::Stage::Mediator
