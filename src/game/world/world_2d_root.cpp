#include "world_2d_root.h"

namespace GameSystem::World2D {

World2DRoot::World2DRoot(const DataAsset::Root& data)
    : Stage(data, PhantomObject),
      PhantomObject(data, Stage),
      CameraWork(Stage, PhantomObject.Player, PhantomObject.Enemy) {}

}  // namespace GameSystem::World2D
