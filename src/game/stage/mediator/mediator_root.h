#pragma once

#include "game/forward.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/view/view_root.h"

namespace game::stage {

engine::Listener MakeLogicReceiver(LogicRoot& logic, view::ViewRoot& view);

/// The loaded stage: its rules and what is seen of it.
class MediatorRoot {
 public:
  MediatorRoot(SingletonRoot& singleton, PhantomObjectRoot& phantom, engine::Node& world);

  LogicRoot Logic;
  view::ViewRoot View;
  const engine::Listener LogicReceiver;
};

}  // namespace game::stage
