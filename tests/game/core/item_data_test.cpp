#include "game/core/item_data.h"

#include <gtest/gtest.h>

#include "game/core/data_asset_item.h"
#include "game/core/language.h"
#include "game/names/enchant.h"
#include "game/names/item_name.h"
#include "tests/assets.h"

using namespace game;

namespace {

ItemData Item(ItemName name, int soot, const ItemData::Enchants& enchants = {}, int respawnID = 0) {
  ItemData item;
  item.Load(name, 50, 0, soot, respawnID, {}, enchants, RealData());
  return item;
}

TEST(ItemDataTest, EatingAddsSootGiftsAndIdentifiers) {
  const DataRoot& data = RealData();
  ItemData eater = Item(ItemName::CLAYMORE, 70, {}, 9);
  const int ids[] = {5, 5, 9, 0, 7};
  EXPECT_TRUE(eater.Devour(Item(ItemName::MUSHROOM_PURPLE, 60, {Enchant::POISON_MUSHROOM, Enchant::TRAP}), ids, data));
  EXPECT_EQ(eater.Soot(), 100);
  EXPECT_EQ(eater.Gifts()[0], Enchant::POISON);
  EXPECT_EQ(eater.CountEnchants(), 1) << "a trap is not taken over";
  EXPECT_EQ(eater.EatenRespawnIDs()[0], 5);
  EXPECT_EQ(eater.EatenRespawnIDs()[1], 7);
  EXPECT_EQ(eater.CountEatenRespawnIDs(), 2);
  EXPECT_TRUE(eater.HasRespawnID(9));

  EXPECT_TRUE(eater.Devour(Item(ItemName::ASH_NINJIN, 0, {Enchant::ASH}), {}, data));
  EXPECT_EQ(eater.Soot(), 0);
  EXPECT_EQ(eater.CountEnchants(), 0) << "ash takes all gifts";
  EXPECT_FALSE(eater.Devour(Item(ItemName::APPLE, 0, {Enchant::REGEN}), {}, data)) << "gifts alone are no change";
  EXPECT_TRUE(eater.Has(Enchant::REGEN));
}

TEST(ItemDataTest, GiftsFitIntoNinePlaces) {
  const DataRoot& data = RealData();
  const auto cost = [&](Enchant gift) { return data.EnchantOf(gift).SLOT_COST; };
  Enchant large{};
  Enchant small{};
  for (const DataAsset_Enchant& gift : data.Enchant) {
    if (gift.SLOT_COST == 3 && large == Enchant::NONE) large = gift.ENCHANT_ID;
    if (gift.SLOT_COST == 1 && small == Enchant::NONE) small = gift.ENCHANT_ID;
  }
  ItemData eater = Item(ItemName::CLAYMORE, 0, {large, large, small, small});
  ASSERT_EQ(eater.Cost(), 2 * cost(large) + 2);
  eater.Devour(Item(ItemName::APPLE, 0, {large, small, small}), {}, data);
  EXPECT_EQ(eater.Cost(), 9);
  EXPECT_EQ(eater.LevelOf(large), 2);
}

TEST(ItemDataTest, WashingTakesSootFirstAndLeavesTheLink) {
  using enum ItemData::Washed;
  const DataRoot& data = RealData();
  ItemData item = Item(ItemName::CLAYMORE, 10, {Enchant::USAGI_LINK, Enchant::REGEN, Enchant::COMBO});
  EXPECT_EQ(item.Wash(true, Enchant::REGEN, data), SOOT);
  EXPECT_EQ(item.Wash(true, Enchant::REGEN, data), ENCHANT);
  EXPECT_EQ(item.Gifts()[1], Enchant::COMBO) << "the others move up";
  EXPECT_EQ(item.Wash(true, Enchant::USAGI_LINK, data), INDELIBLE);
  EXPECT_TRUE(item.Has(Enchant::USAGI_LINK));
  EXPECT_EQ(Item(ItemName::APPLE, 0).Wash(true, Enchant::REGEN, data), NOTHING);
}

TEST(ItemDataTest, BarriersBreak) {
  ItemData item = Item(ItemName::CLAYMORE, 0, {Enchant::VOID_MASK, Enchant::SHELL_FLAME});
  EXPECT_EQ(item.BreakBarrier(RealData()), Enchant::SHELL_FLAME);
  EXPECT_EQ(item.Gifts()[0], Enchant::WHITE_STONE);
  EXPECT_EQ(item.CountEnchants(), 1);
}

TEST(LanguageTest, ADeviceIsAnsweredInItsLanguageOrInEnglish) {
  using enum SystemLanguage;
  const std::pair<const char*, SystemLanguage> kCases[] = {{"ja-JP", Japanese},
                                                           {"ko", Korean},
                                                           {"zh-CN", ChineseSimplified},
                                                           {"zh-TW", ChineseTraditional},
                                                           {"zh-Hant", ChineseTraditional},
                                                           {"ru-RU", English},
                                                           {"kok-IN", English},
                                                           {"", English}};
  for (const auto& [device, language] : kCases) EXPECT_EQ(LanguageOfDevice(device), language) << device;
}

}  // namespace
