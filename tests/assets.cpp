#include "assets.h"

#include "game/core/data_asset_root.h"
#include "game/core/load/load.h"
#include "game/paper/kit.h"

const game::DataRoot& RealData() {
  static const game::DataRoot root = [] {
    game::DataRoot read;
    EXPECT_TRUE(game::load::Load(read, engine::AssetFolder())) << engine::TakeLog();
    return read;
  }();
  return root;
}

paper::Kit& RealKit() {
  static paper::Kit kit(engine::AssetFolder() / "art");
  return kit;
}
