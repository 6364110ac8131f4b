#pragma once

#include <gtest/gtest.h>

#include "engine/file.h"
#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/core/load/load.h"

/// The game's real data, read once for all tests of a run.
inline const game::DataRoot& RealData() {
  static const game::DataRoot root = [] {
    game::DataRoot read;
    EXPECT_TRUE(game::load::Load(read, engine::AssetFolder())) << engine::TakeLog();
    return read;
  }();
  return root;
}
