#pragma once

#include "back_pict.h"
#include "camera_work.h"
#include "game/phantom_object_root.h"
#include "game/stage/mediator/mediator_root.h"
#include "time_speed.h"

namespace game::world {

/// The world: the stage, who is on it, and how it is looked at.
class World2DRoot {
 public:
  explicit World2DRoot(SingletonRoot& singleton);

  world::TimeSpeed TimeSpeed;
  world::BackPict BackPict;
  stage::MediatorRoot Stage;
  PhantomObjectRoot PhantomObject;
  world::CameraWork CameraWork;
};

}  // namespace game::world
