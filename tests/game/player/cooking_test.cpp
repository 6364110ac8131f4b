#include "game/player/items/cooking_converter.h"

#include "engine/learnt_names.h"
#include "game/core/data_asset_item.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "item.h"

using namespace game;

namespace {

using enum ItemName;

std::vector<ItemData> Pan(std::initializer_list<ItemName> names) {
  std::vector<ItemData> pan;
  for (const ItemName name : names) pan.push_back(Item(name));
  pan.emplace_back();  // an empty place, as most pans have
  return pan;
}

TEST(CookingTest, EveryRecipeCooks) {
  const struct {
    std::initializer_list<ItemName> Content;
    ItemName Dish;
    int Heal;  // of things that heal 20 each
  } cases[] = {
      {{MEAT_RAW, ONIGIRI, ONION, NINJIN_LEAF}, CURRY, 387},
      {{BREAD, APPLE}, APPLE_PIE, 66},
      {{BREAD, HAM, TOMATO}, SANDWICH_RED, 174},
      {{BREAD, LEAF}, SANDWICH_GREEN, 66},
      {{BREAD, APPLE, MEAT_RAW}, APPLE_PIE, 174},
      {{MEAT_RAW}, MEAT_GRILL, 22},
      {{MEAT_GRILL}, MEAT_GRILL, 20},
      {{MEAT_GRILL, MEAT_GRILL, ONION}, MEAT_GRILL, 60},
      {{SUSHI}, ONIGIRI_GRILL, 20},
      {{CLAYMORE}, MEAT_RAW, 30},
      {{BAMBOO_LANCE}, TAKENOKO, 30},
      {{COCONUT}, COCONUT_JUICE, 20},
      {{MUSHROOM_BLUE}, MUSHROOM_GRILL, 22},
      {{TOMATO}, TOMATO_JUICE, 22},
      {{STONE}, KOGECAS, 1},
      {{MEAT_RAW, KOGECAS}, KOGECAS, 1},
      {{BREAD, APPLE, KOGECAS}, APPLE_PIE, 1},
  };
  for (const auto& [content, dish, heal] : cases) {
    const ItemData result = player::CookContent(Pan(content), RealData());
    EXPECT_EQ(result.ItemName(), dish) << engine::NameOf(result.ItemName());
    EXPECT_EQ(result.HP(), heal) << engine::NameOf(dish);
  }
  EXPECT_FALSE(player::CookContent(Pan({}), RealData()).Exists());
}

TEST(CookingTest, EachTasteBettersADishAndAllTogetherMakeFiveTimesAsMuch) {
  auto pan = Pan({MEAT_RAW, TOMATO});
  EXPECT_FLOAT_EQ(player::DishOf(pan, RealData()).HealFactor, 1.1f * 1.1f * 1.6f);
  pan[0] = Item(MEAT_RAW, {Gift::CROPS_TASTE_AMA, Gift::CROPS_TASTE_SIO});
  EXPECT_FLOAT_EQ(player::DishOf(pan, RealData()).HealFactor, 1.2f * 1.2f * 1.1f * 1.1f * 1.6f);
  pan[1] = Item(TOMATO, {Gift::CROPS_TASTE_KARA, Gift::CROPS_TASTE_SUPA});
  EXPECT_FLOAT_EQ(player::DishOf(pan, RealData()).HealFactor, 5);
}

TEST(CookingTest, WhatIsSaidToHealMoreCookedDoes) {
  for (const DataAsset_Player& food : RealData().Player) {
    if (food.TELLS != engine::Named<TextID>("MSG_FOOD_TOLD")) continue;
    const ItemData raw = Item(food.ITEM_ID);
    EXPECT_GT(player::CookContent(std::vector{raw}, RealData()).HP(), raw.HP()) << raw.Text();
  }
}

TEST(CookingTest, GiftsSootAndMemoriesPassToTheDish) {
  using enum Gift;
  std::vector<ItemData> pan{Item(MEAT_RAW, {HP_S1, COMBO, HUNTER_MUSHROOM, POISON_MUSHROOM}, 30),
                            Item(ONION, {HUNTER_MUSHROOM, HEAVY_TANK, BOSS_KILL, USAGI_LINK}, 80)};
  pan[0].Load(MEAT_RAW, 20, 0, 30, 7, {8, 9}, pan[0].Gifts(), RealData());
  const ItemData dish = player::CookContent(pan, RealData());
  EXPECT_EQ(dish.Gifts(), (GiftList{USAGI_LINK, HP_S1, COMBO, HUNTER_MUSHROOM, HEAVY_TANK}));
  EXPECT_LE(dish.Cost(), kGiftSlots);
  EXPECT_EQ(dish.Soot(), 100);
  EXPECT_EQ(dish.EatenRespawnIDs(), (RespawnIDs{7, 8, 9}));

  EXPECT_EQ(player::CookContent(std::vector{Item(STONE, {}, 10), Item(APPLE, {}, 10)}, RealData()).Soot(), 10 + 10 + 4)
      << "burnt";
}

}  // namespace
