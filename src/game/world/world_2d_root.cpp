#include "world_2d_root.h"

#include "engine/screen.h"
#include "game/core/singleton_root.h"

namespace GameSystem::World2D {

World2DRoot::World2DRoot(Singleton::SingletonRoot& singleton)
    : Stage(singleton, PhantomObject, engine::Screen::Get().World),
      PhantomObject(singleton.DataAsset, Stage.Logic),
      CameraWork(Stage.Logic, PhantomObject.Player, PhantomObject.Enemy) {}

}  // namespace GameSystem::World2D
