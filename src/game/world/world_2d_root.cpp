#include "world_2d_root.h"

#include "engine/screen.h"
#include "game/core/singleton_root.h"

namespace game::world {

World2DRoot::World2DRoot(SingletonRoot& singleton)
    : Stage(singleton, PhantomObject, engine::Screen::Get().World),
      PhantomObject(singleton.DataAsset, Stage.Logic),
      CameraWork(Stage.Logic, PhantomObject.Player, PhantomObject.Enemy) {}

}  // namespace game::world
