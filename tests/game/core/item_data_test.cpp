#include "game/core/item_data.h"

#include <gtest/gtest.h>

#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/language.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "tests/assets.h"

using namespace game;

namespace {

ItemData Item(ItemName name, int soot, const GiftList& gifts = {}, int respawnID = 0) {
  ItemData item;
  item.Load(name, 50, 0, soot, respawnID, {}, gifts, RealData());
  return item;
}

TEST(ItemDataTest, EatingAddsSootGiftsAndIdentifiers) {
  const DataRoot& data = RealData();
  ItemData eater = Item(ItemName::CLAYMORE, 70, {}, 9);
  const int ids[] = {5, 5, 9, 0, 7};
  eater.Devour(Item(ItemName::MUSHROOM_PURPLE, 60, {Gift::POISON_MUSHROOM, Gift::TRAP}), ids, data);
  EXPECT_EQ(eater.Soot(), 100);
  EXPECT_EQ(eater.Gifts()[0], Gift::POISON);
  EXPECT_EQ(eater.CountGifts(), 1) << "a trap is not taken over";
  EXPECT_EQ(eater.EatenRespawnIDs()[0], 5);
  EXPECT_EQ(eater.EatenRespawnIDs()[1], 7);
  EXPECT_EQ(eater.CountEatenRespawnIDs(), 2);
  EXPECT_TRUE(eater.HasRespawnID(9));

  eater.Devour(Item(ItemName::ASH_NINJIN, 0, {Gift::ASH}), {}, data);
  EXPECT_EQ(eater.Soot(), 0);
  EXPECT_EQ(eater.CountGifts(), 0) << "ash takes all gifts";
  eater.Devour(Item(ItemName::APPLE, 0, {Gift::REGEN}), {}, data);
  EXPECT_TRUE(eater.Has(Gift::REGEN));
}

TEST(ItemDataTest, GiftsFitIntoNinePlaces) {
  const DataRoot& data = RealData();
  const auto cost = [&](Gift gift) { return data.GiftOf(gift).SLOT_COST; };
  Gift large{};
  Gift small{};
  for (const DataAsset_Enchant& gift : data.Gifts) {
    if (gift.SLOT_COST == 3 && large == Gift::NONE) large = gift.ENCHANT_ID;
    if (gift.SLOT_COST == 1 && small == Gift::NONE) small = gift.ENCHANT_ID;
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
  ItemData item = Item(ItemName::CLAYMORE, 10, {Gift::USAGI_LINK, Gift::REGEN, Gift::COMBO});
  EXPECT_EQ(item.Wash(true, Gift::REGEN, data), SOOT);
  EXPECT_EQ(item.Wash(true, Gift::REGEN, data), ENCHANT);
  EXPECT_EQ(item.Gifts()[1], Gift::COMBO) << "the others move up";
  EXPECT_EQ(item.Wash(true, Gift::USAGI_LINK, data), INDELIBLE);
  EXPECT_TRUE(item.Has(Gift::USAGI_LINK));
  EXPECT_EQ(Item(ItemName::APPLE, 0).Wash(true, Gift::REGEN, data), NOTHING);
}

TEST(ItemDataTest, BarriersBreak) {
  ItemData item = Item(ItemName::CLAYMORE, 0, {Gift::VOID_MASK, Gift::SHELL_FLAME});
  EXPECT_EQ(item.BreakBarriers(RealData()), (std::vector{Gift::VOID_MASK, Gift::SHELL_FLAME}));
  EXPECT_EQ(item.Gifts()[0], Gift::WHITE_STONE);
  EXPECT_EQ(item.CountGifts(), 1);
}

TEST(LanguageTest, ADeviceIsAnsweredInItsLanguageOrInEnglish) {
  using enum SystemLanguage;
  const std::pair<const char*, SystemLanguage> kCases[] = {{"ja-JP", Japanese},
                                                           {"ko", Korean},
                                                           {"zh-CN", ChineseSimplified},
                                                           {"zh-TW", ChineseTraditional},
                                                           {"zh-Hant", ChineseTraditional},
                                                           {"zh-Hans-HK", ChineseSimplified},
                                                           {"ru-RU", English},
                                                           {"kok-IN", English},
                                                           {"", English}};
  for (const auto& [device, language] : kCases) EXPECT_EQ(LanguageOfDevice(device), language) << device;
}

}  // namespace
