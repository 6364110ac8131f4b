#pragma once

#include <gtest/gtest.h>

#include "engine/file.h"
#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/core/load/load.h"

/// The game's real data, read once for all tests of a run.
inline const DataAsset::Root& RealData() {
  static const DataAsset::Root root = [] {
    DataAsset::Root read;
    EXPECT_TRUE(DataAsset::Load(read, engine::AssetFolder())) << engine::TakeLog();
    return read;
  }();
  return root;
}
