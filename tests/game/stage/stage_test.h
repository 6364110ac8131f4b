#pragma once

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
      data.Player.push_back({.ITEM_ID = name, .HP_MAX = 50});
    }
    data.Enchant = {{.ENCHANT_ID = game::Enchant::NONE, .SLOT_COST = 1}};
    data.Enemy.push_back({.ENEMY_ID = game::Enemy::BARRICADE_TOMATO_SINGLE, .HP = 3});
    data.Enemy.push_back({.ENEMY_ID = game::Enemy::CLAYMORE_LV1_TYPE_WAIT, .HP = 30});
    data.Enemy.push_back({.ENEMY_ID = game::Enemy::BARRICADE_MUGI_SINGLE, .HP = 3});
  }

  Item Make(game::ItemName name, const Item::Enchants& enchants = {}, int soot = 0, int respawnID = 0) const {
    Item item;
    item.Load(name, 50, 0, soot, respawnID, {}, enchants, data);
    return item;
  }

  /// Throws it onto a cell, and waits until it lies there.
  void Drop(const Item& item, int x, int y, float placedTimePercent = 1) {
    ASSERT_TRUE(stage.PutDropItem(
        {.X = x, .Y = y, .FlyTimeLength = 0.1f, .PlacedTimePercent = placedTimePercent, .ItemData = item}, 0));
    Frames(6);
  }

  int Lying() const {
    return static_cast<int>(std::ranges::count_if(stage.DropItem, [](const auto& item) { return item.Exist(); }));
  }

  bool Stands(game::Enemy name, int x, int y) {
    const int index = world.Enemy.FindEnemyToIndex(x, y, true);
    return index >= 0 && world.Enemy.EnemyList[index].Logic.ID() == name;
  }
};
