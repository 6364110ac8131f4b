#pragma once

#include <algorithm>

#include "game/core/data_asset_root.h"
#include "game/core/item_data.h"
#include "tests/assets.h"

/// One of the game's real things.
inline game::ItemData Item(game::ItemName name, std::initializer_list<game::Gift> gifts = {}, int soot = 0,
                           int hp = 20) {
  game::GiftList all{};
  std::ranges::copy(gifts, all.begin());
  game::ItemData item;
  item.Load(name, hp, 0, soot, 0, {}, all, RealData());
  return item;
}
