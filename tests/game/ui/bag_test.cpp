#include "touch_ui.h"

namespace {

using engine::Point;
using ENUM::Enchant;
using ENUM::ItemName;
using enum SoundSystem::EnumSE;

/// A bag with a sword in the hand, a bow on the back, a hammer, bread and a log.
class OpenBagTest : public InterfaceTest {
 protected:
  auto& Boxes() { return world.Player.Inventory.ItemBox; }

  OpenBagTest() {
    Load("111111");
    ui.Button_Bag.LoadFromSaveData();
    ui.Button_Inventory.SetContentSize_ToLoad();
    ui.ItemDetailWindow.SetContentSize_ToLoad();
    Put(0, ItemName::CLAYMORE, {Enchant::ATK_S1, Enchant::ATK_S1, Enchant::REGEN});
    Put(1, ItemName::LONG_BOW);
    Put(2, ItemName::IRON_HAMMER);
    Put(3, ItemName::BREAD);
    Put(4, ItemName::WARP_MAKI, {Enchant::WARP_MAKI, Enchant::HP_S1});
    Boxes()[1].EquipState = ENUM::EquipState::SUB;
    world.Player.Initialize();
    ui.Button_Bag.SetVisualize();
    ui.Button_ExchangeEquip.SetSync_FirstTime();
    Steps(60);
  }

  void Put(std::size_t box, ItemName item, const GenericUtility::ItemData::Enchants& gifts = {}) {
    Boxes()[box].ItemData.Load(item, data.GetPlayer(item).HP_MAX / 2, 0, 37, 0, {}, gifts, data);
  }
  bool IsOpen() const { return world.Player.Inventory.States_IsOpen(); }
  void Open() { Hold(kBag, 40); }
  /// The middle of a slot. The bag lies at its first place.
  static Point Slot(int index) {
    constexpr Point kSlots[] = {{-33, 31.5f}, {-11, 31.5f}, {11, 31.5f}, {33, 31.5f}, {-22, 11.5f}, {0, 11.5f}};
    return Point{22, -40} + kSlots[index];
  }

  static constexpr Point kBag{66, 19}, kSwap{-66, 19};
};

TEST_F(OpenBagTest, OpensWhileHeldLongEnoughAndClosesWithATap) {
  Press(kBag);
  EXPECT_TRUE(IsOpen());
  Steps(20);
  Release(kBag);
  EXPECT_FALSE(IsOpen()) << "let go too early";
  Steps(30);
  EXPECT_FALSE(ui.Button_Inventory.IsVisualized());

  Open();
  Steps(10);
  EXPECT_TRUE(IsOpen());
  EXPECT_EQ(ui.Button_Inventory.VisualizeAnimationY(), 0);
  Tap(kBag);
  EXPECT_FALSE(IsOpen());
  ui.Button_Bag.SetChainLock();
  Open();
  EXPECT_FALSE(IsOpen()) << "chained";
}

TEST_F(OpenBagTest, ATapTakesAWeaponUpAndShowsItsCard) {
  Open();
  Tap(Slot(2));
  EXPECT_EQ(world.Player.Inventory.ItemBox_MAIN().ItemData.ItemName(), ItemName::IRON_HAMMER);
  EXPECT_EQ(ui.ItemDetailWindow.VisualizeItemBoxIndex(), 2);
  Tap(Slot(3));
  EXPECT_EQ(ui.ItemDetailWindow.VisualizeItemBoxIndex(), 3);
  EXPECT_TRUE(Boxes()[3].IsFill()) << "food wants to be held";
}

TEST_F(OpenBagTest, AFlickThrowsInItsDirection) {
  Open();
  Press(Slot(3));
  Release(Slot(3) + Point{0, 28});
  EXPECT_TRUE(Boxes()[3].IsFill()) << "not far enough";
  Press(Slot(3));
  Release(Slot(3) + Point{0, 30});
  EXPECT_TRUE(Boxes()[3].IsEmpty());
}

TEST_F(OpenBagTest, FoodIsEatenAsLongAsItTakes) {
  Open();
  Hold(Slot(3), 100);
  EXPECT_TRUE(Boxes()[3].IsFill()) << "1.88 s";
  timeSpeed.SetScaling(5, 0.5f, true, false);
  Hold(Slot(3), 115);
  EXPECT_TRUE(Boxes()[3].IsEmpty()) << "in real time";
}

TEST_F(OpenBagTest, AFingerOnASlotDoesNothingOnceTheBagIsClosed) {
  Open();
  Press(Slot(2));
  Tap(kBag);
  Release(Slot(2));
  EXPECT_FALSE(IsOpen());
  EXPECT_FALSE(ui.ItemDetailWindow.IsVisualized());
  EXPECT_EQ(world.Player.Inventory.ItemBox_MAIN().ItemData.ItemName(), ItemName::CLAYMORE);
}

TEST_F(OpenBagTest, TheCardTellsGiftsWithTheirNumbers) {
  ui.ItemDetailWindow.SetVisualize(0);
  EXPECT_TRUE(Reads(data.GetTextTag(ENUM::TextID::ENCHANT_NAME_ATK_S1)));
  EXPECT_TRUE(Reads("Lv2")) << "two of one kind";
  EXPECT_TRUE(Reads("[4/9]"));
  ui.ItemDetailWindow.SetVisualize(4);
  EXPECT_TRUE(Reads("Lv1"));
  EXPECT_FALSE(Reads("[2/9]")) << "what has no level has no sum";
  world.Player.Grid.SetEnter(1, 0, 1, true);
  EXPECT_FALSE(ui.ItemDetailWindow.IsVisualized()) << "he goes on";
}

TEST_F(OpenBagTest, SootIsWashedOffAtTheFountain) {
  Boxes()[0].ItemData.SetCountSoot(37);
  stage.StageObject.Fountain.Location = {.X = 0, .Y = 0, .FieldIndex = 1};
  Open();
  ui.ItemDetailWindow.SetVisualize(0);
  const Point soot = Point{-52, -36} + Point{0, 19.5f};
  Hold(soot, 60);
  EXPECT_EQ(Boxes()[0].ItemData.CountSoot(), 37);
  Hold(soot, 120);
  EXPECT_EQ(Boxes()[0].ItemData.CountSoot(), 0);
}

TEST_F(OpenBagTest, TheSwapIsAskedForUntilHeCan) {
  world.Player.Wobble.SetActivate(ENUM::WobbleCategory::GUARD_BREAK, 0.25f);
  Tap(kSwap);
  Steps(60);
  EXPECT_EQ(world.Player.Inventory.ItemBox_MAIN().ItemData.ItemName(), ItemName::LONG_BOW);
  Tap(kSwap);
  Steps(60);
  EXPECT_EQ(world.Player.Inventory.ItemBox_MAIN().ItemData.ItemName(), ItemName::CLAYMORE);
}

}  // namespace
