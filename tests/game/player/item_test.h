#pragma once

#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_text.h"
#include "game/names/enemy.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/player_logic.h"
#include "item.h"
#include "tests/world.h"

/// A player with the game's real things, before a barricade.
class ItemTest : public WorldTest {
 protected:
  ItemTest() {
    data.Player = RealData().Player;
    data.PlayersAbility = RealData().PlayersAbility;
    data.Gifts = RealData().Gifts;
    data.TextTag = RealData().TextTag;
    Load("00000000", {{game::Enemy::BARRICADE_TREE, 5, 0}});
  }

  void Wield(const game::ItemData& weapon) {
    player.Inventory.InHand().ItemData = weapon;
    player.FollowWeapon();
  }
  void Run(float seconds) { Frames(static_cast<int>(std::lround(seconds * 60))); }

  game::player::PlayerLogic& player = world.Player;
};
