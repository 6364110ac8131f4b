#include "engine/session.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/core/shared_root.h"
#include "game/names/stage.h"
#include "game/ui/ui_root.h"
#include "game/world/world_root.h"
#include "tests/assets.h"

using namespace game;

namespace {

/// The whole world with its pictures, without a window.
struct World {
  engine::Session Session{{270, 480}};
  paper::Kit& Kit = RealKit();
  SharedRoot Shared{RealData()};
  world::WorldRoot Root{Shared};
  ui::UIRoot Interface{Shared, Root.Stage.Logic, Root.Actors};
};

TEST(WorldViewTest, EveryStageIsShownWithAllThatStandsThere) {
  World world;
  engine::TakeLog();
  for (const DataAsset_Stage& stage : RealData().Stages) {
    world.Root.Stage.Logic.Load(stage.STAGE_ID);
    world.Session.Steps(1);
    world.Session.Picture();
    const std::string log = engine::TakeLog();
    EXPECT_EQ(log.find("error: "), log.npos) << engine::NameOf(stage.STAGE_ID) << "\n" << log;
  }
}

}  // namespace
