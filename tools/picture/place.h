#pragma once

#include <string>

#include "album.h"
#include "game/core/data_asset_root.h"
#include "game/core/shared_root.h"
#include "game/paper/figure.h"
#include "game/stage/logic/object_location.h"
#include "game/ui/ui_root.h"
#include "game/world/world_root.h"

game::DataRoot ReadData();

/// A real stage with all that stands on it.
struct Place {
  Place(Album& album, std::string_view name);

  void Arm();  ///< puts the hero at the start of the stage, with a sword that never breaks
  void Stand(const game::stage::ObjectLocation& place);

  engine::Layer& World;

  const game::DataRoot Data = ReadData();
  game::SharedRoot Shared{Data};
  game::world::WorldRoot Root{Shared};
  game::ui::UIRoot Interface{Shared, Root.Stage.Logic, Root.Actors};
  game::stage::StageLogic& Stage = Root.Stage.Logic;
  paper::Figure Hero{World, {}, game::kPlayerDepth};  ///< only a figure, at the start of the stage
};
