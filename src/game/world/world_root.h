#pragma once

#include "background.h"
#include "camera_work.h"
#include "game/actor_root.h"
#include "game/stage/presenter/stage_root.h"
#include "time_speed.h"

namespace game::world {

/// The world: the stage, who is on it, and how the camera shows it.
class WorldRoot {
 public:
  explicit WorldRoot(SharedRoot& shared);

  world::TimeSpeed TimeSpeed;
  world::Background Background;
  stage::StageRoot Stage;
  ActorRoot Actors;
  world::CameraWork CameraWork;
};

}  // namespace game::world
