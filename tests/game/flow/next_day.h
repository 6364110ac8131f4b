#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <memory>
#include <set>
#include <string>

#include "engine/session.h"
#include "game/core/game_root.h"
#include "game/names/gift.h"
#include "game/player/items/item_box.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/left_things.h"
#include "tests/assets.h"

/// Everything that somebody owns, or could take up, wherever it is.
inline std::multiset<std::string> ThingsIn(const game::GameRoot& root) {
  std::multiset<std::string> things;
  bool isLinked = root.World.Actors.Player.RabbitLinkTrack.IsBurnt();
  const auto add = [&](const game::ItemData& item) {
    if (!item.Exists()) return;
    isLinked |= item.Has(game::Gift::USAGI_LINK);
    std::string thing(engine::NameOf(item.ItemName()));
    for (const game::Gift gift : item.Gifts()) {
      if (gift != game::Gift::NONE) thing += " " + std::string(engine::NameOf(gift));
    }
    things.insert(thing + " " + std::to_string(item.RespawnID()));
  };
  const auto& stage = root.World.Stage.Logic;
  const auto& bag = root.World.Actors.Player.Inventory;
  for (const auto& box : bag.ItemBox) add(bag.Owned(box));
  for (const auto& item : stage.Things.Chest.ItemData) add(item);
  for (const auto& thing : stage.LeftThings.All()) add(thing.ItemData);
  if (!isLinked) add(root.World.Actors.Player.RabbitLinkTrack.Find().Item(stage.Data));  // on the stage where it waits
  return things;
}

/// Whoever ends the program now, as if the phone did, finds each thing in one place the next day, and the day after.
/// The game that is played goes on.
inline void ExpectTheSameNextDay(engine::Session& session, game::GameRoot& root, const std::string& moment) {
  std::multiset<std::string> things;
  auto& save = root.Shared.SaveData;
  const auto live = save.LeftThings.FillIn;
  save.LeftThings.FillIn = [&] {
    return things = ThingsIn(root), live();
  };  // what comes later in this step is not saved
  save.RequestSave();
  session.Steps(1);
  save.LeftThings.FillIn = live;
  const std::filesystem::path files = session.Files();
  engine::Session next;
  std::filesystem::copy(files, next.Files(), std::filesystem::copy_options::recursive);
  for (const char* const day : {"the next day", "the day after"}) {
    const auto game = std::make_unique<game::GameRoot>(RealData());
    next.Steps(10);  // until he is there
    EXPECT_EQ(ThingsIn(*game), things) << moment << ", " << day;
    game->Shared.SaveData.RequestSave();
    next.Steps(1);
  }
}
