#pragma once

#include "back_pict.h"
#include "camera_work.h"
#include "game/phantom_object_root.h"
#include "game/stage/mediator/mediator_root.h"
#include "time_speed.h"

namespace GameSystem::World2D {

/// The world: the stage, who is on it, and how it is looked at.
class World2DRoot {
 public:
  explicit World2DRoot(Singleton::SingletonRoot& singleton);

  World2D::TimeSpeed::TimeSpeed TimeSpeed;
  World2D::BackPict::BackPict BackPict;
  World2D::Stage::Mediator::MediatorRoot Stage;
  World2D::PhantomObject::PhantomObjectRoot PhantomObject;
  World2D::CameraWork::CameraWork CameraWork;
};

}  // namespace GameSystem::World2D
