#pragma once

#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/stage/logic/drop_item.h"
#include "tests/assets.h"
#include "tests/world.h"

/// A stage with the few things that its rules are tried on.
class StageTest : public WorldTest {
 protected:
  using Item = game::ItemData;

  StageTest() {
    using game::ItemName;
    for (const ItemName name : {ItemName::TOMATO, ItemName::LEAF, ItemName::CLAYMORE, ItemName::MAGMA_STONE,
                                ItemName::TRAP_NEEDLE, ItemName::SKILLET, ItemName::COCONUT, ItemName::COCONUT_JUICE,
                                ItemName::RAW_HAM_LOG, ItemName::HAM, ItemName::ARROW, ItemName::USAGI_SWORD_ALIVE}) {
      Add(name);
    }
    data.Gifts = {{.ENCHANT_ID = game::Gift::NONE, .SLOT_COST = 1}};  // it stands for every gift
    Add(game::Enemy::BARRICADE_TOMATO_SINGLE);
    Add(game::Enemy::CLAYMORE_LV1_TYPE_WAIT, 30);
    Add(game::Enemy::BARRICADE_MUGI_SINGLE);
  }

  void Add(game::ItemName name) {
    data.Player.push_back(RealData().ItemOf(name));
    data.Player.back().HP_MAX = 50;
  }
  void Add(game::Enemy name, int hp = 3) {
    data.Enemy.push_back(RealData().EnemyOf(name));
    data.Enemy.back().HP = hp;
    data.Enemy.back().AI_OBJECT.clear();
  }

  Item Make(game::ItemName name, const game::GiftList& gifts = {}, int soot = 0, int respawnID = 0) const {
    Item item;
    item.Load(name, 50, 0, soot, respawnID, {}, gifts, data);
    return item;
  }

  /// Throws it onto a cell, and waits until it lies there.
  void Drop(const Item& item, int x, int y, float placedTimeShare = 1) {
    ASSERT_TRUE(
        stage.PutDropItem({.X = x, .Y = y, .FlyTime = 0.1f, .PlacedTimeShare = placedTimeShare, .ItemData = item}, 0));
    Frames(6);
  }

  int Lying() const {
    return static_cast<int>(std::ranges::count_if(stage.DropItems, [](const auto& item) { return item.Exists(); }));
  }

  bool Stands(game::Enemy name, int x, int y) {
    const int index = world.Enemies.IndexAt(x, y);
    return index >= 0 && world.Enemies.All[index].Logic.ID() == name;
  }
};
