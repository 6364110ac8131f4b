#pragma once

#include <algorithm>
#include <array>

#include "game/core/game_root.h"
#include "game/enemy/enemy_list.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/left_things.h"
#include "game/stage/logic/skillet.h"

/// Where each marked thing of a game is. Its mark is a `RespawnID` that no enemy of the game has.
class Ledger {
 public:
  enum class Place { NOWHERE, BAG, CHEST, PAN, GROUND, THIEF, LEFT };
  struct Entry {
    Ledger::Place Place{};
    bool Passing = false;  ///< it may be gone in the next step
    bool Doubled = false;
  };

  Entry& operator[](int mark) { return entries_[static_cast<std::size_t>(mark)]; }

  void Read(const game::GameRoot& root) {
    entries_ = {};
    const auto& world = root.World.Actors;
    const auto& stage = root.World.Stage.Logic;
    for (const auto& box : world.Player.Inventory.ItemBox) {
      Write(box.ItemData, Place::BAG, IsSpent(box.ItemData.ItemName()));
    }
    for (const auto& foe : world.Enemies.All) Write(foe.Logic.StolenItem, Place::THIEF);
    for (const auto& item : stage.Things.Chest.ItemData) Write(item, Place::CHEST);
    for (const auto& item : stage.Things.Skillet.ContentData) Write(item, Place::PAN);
    Write(stage.Things.Skillet.SkilletData, Place::PAN);
    for (const auto& drop : stage.DropItems) {
      const float rest = drop.TimeLeft();
      const bool sinks = drop.ItemData.Has(game::Gift::MAGMA_STONE) || drop.ItemData.Has(game::Gift::TRAP);
      Write(drop.ItemData, Place::GROUND, sinks || (rest > 0 && rest < 0.04f));
    }
    for (const auto& thing : stage.LeftThings.All()) {  // those on this stage were written above
      if ((*this)[thing.ItemData.RespawnID()].Place == Place::NOWHERE) Write(thing.ItemData, Place::LEFT);
    }
  }

 private:
  /// What he shoots, throws, or leaves to a foe in his place.
  static bool IsSpent(game::ItemName item) {
    using enum game::ItemName;
    constexpr game::ItemName kSpent[] = {ARROW, JAVELIN, LOG, BIG_LOG, TREE_STICK, BAMBOO, BAMBOO_LANCE};
    return std::ranges::count(kSpent, item) > 0;
  }

  void Write(const game::ItemData& item, Place place, bool passing = false) {
    if (!item.Exists()) return;
    Entry& entry = (*this)[item.RespawnID()];
    entry = {place, passing, entry.Place != Place::NOWHERE};
  }

  std::array<Entry, game::kRespawnRows> entries_;
};
