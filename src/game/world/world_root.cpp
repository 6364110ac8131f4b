#include "world_root.h"

#include "engine/screen.h"
#include "game/core/shared_root.h"

namespace game::world {

WorldRoot::WorldRoot(SharedRoot& shared)
    : Stage(shared, Actors, engine::Screen::Get().World),
      Actors(shared.Data, Stage.Logic),
      CameraWork(Stage.Logic, Actors.Player, Actors.Enemies) {}

}  // namespace game::world
