#include "game/core/bullet.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/names/combat.h"
#include "game/names/enum_se.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/names/text_id.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/stagger.h"
#include "game/player/logic/stun.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/game_over_button.h"
#include "game/ui/windows/item_detail_window.h"
#include "game/ui/windows/message_box.h"
#include "tests/play/sight.h"
#include "touch_ui.h"

using namespace game;

namespace {

using engine::Point;
using enum EnumSE;

/// A bag with a sword in the hand, a bow on the back, a hammer, bread and a roll.
class OpenBagTest : public InterfaceTest {
 protected:
  auto& Boxes() { return world.Player.Inventory.ItemBox; }

  OpenBagTest() {
    Load("111111");
    ui.BagWindow.LoadPlace();
    ui.ItemDetailWindow.LoadPlace();
    Put(0, ItemName::CLAYMORE, {Gift::ATK_S1, Gift::ATK_S1, Gift::REGEN});
    Put(1, ItemName::LONG_BOW);
    Put(2, ItemName::IRON_HAMMER);
    Put(3, ItemName::BREAD);
    Put(4, ItemName::WARP_MAKI, {Gift::WARP_MAKI, Gift::HP_S1});
    Boxes()[1].EquipState = EquipState::SUB;
    ui.BagButton.FollowBag();
    ui.ExchangeButton.Follow();
    Steps(60);
  }

  void Put(std::size_t box, ItemName item, const GiftList& gifts = {}) {
    Boxes()[box].ItemData.Load(item, data.ItemOf(item).HP_MAX / 2, 0, 37, 0, {}, gifts, data);
  }
  bool IsOpen() const { return world.Player.Inventory.IsOpen(); }
  void Open() { Hold(kBag, 40); }
  /// The middle of a slot. The bag lies at its first place.
  static Point Slot(int index) {
    constexpr Point kSlots[] = {{-33, 31.5f}, {-11, 31.5f}, {11, 31.5f}, {33, 31.5f}, {-22, 11.5f}, {0, 11.5f}};
    return Point{22, -40} + kSlots[index];
  }

  static constexpr Point kBag{66, 19}, kSwap{-66, 19}, kSort{58.5f, -87};
};

TEST_F(OpenBagTest, OpensWhileHeldLongEnoughAndClosesWithATap) {
  Press(kBag);
  EXPECT_TRUE(IsOpen());
  Steps(20);
  Release(kBag);
  EXPECT_FALSE(IsOpen()) << "let go too early";
  Steps(30);
  EXPECT_FALSE(ui.BagWindow.IsShown());

  Open();
  Steps(10);
  EXPECT_TRUE(IsOpen());
  EXPECT_EQ(ui.BagWindow.SlideY(), 0);
  Tap(kBag);
  EXPECT_FALSE(IsOpen());
  ui.BagButton.LockByChain();
  Open();
  EXPECT_FALSE(IsOpen()) << "chained";
}

TEST_F(OpenBagTest, WhoIsTooLongBusyToChangeWeaponsIsTold) {
  const auto rattles = [this] { return std::ranges::count(se.Played, SE060_GRIP_ASH_SWORD); };
  const auto held = [this] { return world.Player.Inventory.InHand().ItemData.ItemName(); };
  world.Player.Stun.Start(1);
  Tap(kSwap);
  Steps(60);
  EXPECT_EQ(held(), ItemName::CLAYMORE);
  EXPECT_EQ(rattles(), 1);
  world.Player.Stun.Start(0.3f);
  Tap(kSwap);
  Steps(60);
  EXPECT_EQ(held(), ItemName::LONG_BOW);
  EXPECT_EQ(rattles(), 1);
  world.Player.Stun.Start(1);
  Tap(kSwap);
  ui.ExchangeButton.OnPlayerDead();
  Steps(60);
  EXPECT_EQ(rattles(), 1) << "nor does it matter to the dead";
  world.Player.Stun.Start(1);
  Tap(kSwap);
  Boxes()[0].Remove();
  Steps(60);
  EXPECT_EQ(rattles(), 1) << "there is no second one any more";
}

TEST_F(OpenBagTest, ATapTakesAWeaponUpAndShowsItsCard) {
  Open();
  Tap(Slot(2));
  EXPECT_EQ(world.Player.Inventory.InHand().ItemData.ItemName(), ItemName::IRON_HAMMER);
  EXPECT_EQ(ui.ItemDetailWindow.ShownIndex(), 2);
  Tap(Slot(3));
  EXPECT_EQ(ui.ItemDetailWindow.ShownIndex(), 3);
  EXPECT_TRUE(Boxes()[3].HasItem()) << "food wants to be held";
}

TEST_F(OpenBagTest, ATapOnOneOfHisTwoWeaponsPutsItAway) {
  Open();
  constexpr struct {
    int Tapped, Main, Sub, Card;
  } kTaps[] = {{1, 0, -1, -1}, {1, 1, 0, 1}, {1, 0, -1, -1}, {0, 0, -1, 0}};  // but the last one stays
  for (const auto& [tapped, main, sub, card] : kTaps) {
    Tap(Slot(tapped));
    EXPECT_EQ(world.Player.Inventory.InHandIndex(), main);
    EXPECT_EQ(world.Player.Inventory.ReadyIndex(), sub);
    EXPECT_EQ(ui.ItemDetailWindow.ShownIndex(), card);
  }
}

TEST_F(OpenBagTest, OnlyWhatIsLetGoBesideItsSheetIsThrown) {
  Open();
  const Point bag{22, -40}, food = Slot(3);
  for (const auto& [to, thrown] : {std::pair(Point{36.5f, -51}, false),
                                   {{0, -58}, false},
                                   {{54, -28}, false},
                                   {{-50, 0}, true},
                                   {{0, 44}, true}}) {
    Press(food);
    Steps(20);
    Release(bag + to);
    EXPECT_EQ(Boxes()[3].IsEmpty(), thrown) << to.x << ", " << to.y;
    Put(3, ItemName::BREAD);
  }
}

/// A herb that lies behind him does not jump into the place that he has made for a blade.
TEST_F(OpenBagTest, TheRoomThatHeMadeIsForWhatHeGoesTo) {
  Put(5, ItemName::APPLE);
  world.Player.Grid.Enter(1, 0, 1, true);
  ASSERT_TRUE(stage.PutDropItem({.X = 0, .ItemData = stage.NewItem(ItemName::HEAL_HERB)}, 1));
  ASSERT_TRUE(stage.PutDropItem({.X = 2, .ItemData = stage.NewItem(ItemName::CATANA)}, 1));
  Open();
  Press(Slot(3));
  Release(Slot(3) + Point{0, 30});
  Steps(60);
  Tap(kBag);
  EXPECT_TRUE(Boxes()[3].IsEmpty());
  ASSERT_TRUE(world.Player.Whole.StartAction(PlayersAbility::MoveForward));
  Steps(60);
  EXPECT_EQ(Boxes()[3].ItemData.ItemName(), ItemName::CATANA);
}

/// Whoever holds a thing to read it finds more than its name.
TEST_F(OpenBagTest, NoCardIsEmpty) {
  Open();
  for (const DataAsset_Player& thing : data.Player) {
    if (thing.ITEM_ID == ItemName::NONE || thing.ITEM_ID == ItemName::INVENTORY_SLOT) continue;  // never in a bag
    ui.MessageBox.Close();
    Put(5, thing.ITEM_ID);
    Hold(Slot(5), 30);
    ASSERT_EQ(ui.ItemDetailWindow.ShownIndex(), 5);
    const bool hasWords = See("ItemDetailWindow", "TextTag") || See("ItemDetailWindow", "TextTotalCost");
    EXPECT_TRUE(hasWords || ui.MessageBox.IsShown()) << engine::NameOf(thing.ITEM_ID);
  }
}

TEST_F(OpenBagTest, ALogThatTookABlowIsShownNoMore) {
  Put(0, ItemName::CLAYMORE, {Gift::UTUSEMI});
  Put(5, ItemName::LOG);
  world.Player.FollowWeapon();
  Open();
  Hold(Slot(5), 30);
  ASSERT_EQ(ui.ItemDetailWindow.ShownIndex(), 5);
  world.Player.TakeHit({.Damage = {.DamageValue = 5}});
  EXPECT_TRUE(IsOpen());
  EXPECT_FALSE(ui.ItemDetailWindow.IsShown());
}

/// With its place in his bag, which had been the last one.
TEST_F(OpenBagTest, TheSlimeIsSeenNoMoreOnceAWeaponHasRaisedHim) {
  Put(0, ItemName::USAGI_SLIME);
  world.Player.FollowWeapon();
  Open();
  ui.ItemDetailWindow.Show(0);
  ASSERT_EQ(world.Player.CatchItem(stage.NewItem(ItemName::CATANA)), player::TakeResult::ITEM);
  EXPECT_FALSE(ui.ItemDetailWindow.IsShown());
  Steps(240);  // until the number of his things is gone
  const int seen = Pictures(screen.Interface);
  ui.BagWindow.FollowContent();
  EXPECT_EQ(Pictures(screen.Interface), seen);
  ui.BagButton.FollowBag();
  EXPECT_EQ(Pictures(screen.Interface), seen) << "his bag is not full";
}

TEST_F(OpenBagTest, AFlickThrowsInItsDirection) {
  Open();
  Press(Slot(3));
  Release(Slot(3) + Point{0, 28});
  EXPECT_TRUE(Boxes()[3].HasItem()) << "not far enough";
  world.Player.Grid.Enter(2, 0, 1, true);
  constexpr struct {
    Point Way;
    int X;
    float Seconds;
  } kThrows[] = {{{0, 30}, 2, 0.36f}, {{-30, 0}, 1, 0.48f}, {{30, 0}, 3, 0.48f}, {{24, -20}, 2, 0.12f}};
  for (const auto& [way, x, seconds] : kThrows) {
    Put(2, ItemName::IRON_HAMMER);
    Press(Slot(2));
    Release(Slot(2) + way);
    EXPECT_EQ(stage.DropItems[0].Location.X, x) << way.x << ", " << way.y;
    EXPECT_FLOAT_EQ(stage.DropItems[0].View.FlyTime, seconds) << way.x << ", " << way.y;
    stage.DropItems.RemoveAll();
  }
}

TEST_F(OpenBagTest, FoodIsEatenAsLongAsItTakes) {
  Open();
  Hold(Slot(3), 100);
  EXPECT_TRUE(Boxes()[3].HasItem()) << "1.88 s";
  timeSpeed.Start(5, 0.5f);
  Hold(Slot(3), 115);
  EXPECT_TRUE(Boxes()[3].IsEmpty()) << "in real time";
}

TEST_F(OpenBagTest, WhoHoldsOnIsToldToLetGo) {
  const auto isTold = [this](int steps) {
    Put(3, ItemName::BREAD);
    Press(Slot(3));
    Steps(steps);
    const bool told = world.View.ChargeBar.IsShown();
    Release(Slot(3));
    EXPECT_TRUE(Boxes()[3].IsEmpty());
    EXPECT_FALSE(world.View.ChargeBar.IsShown());
    return told;
  };
  constexpr int kInTime = 128, kTooLong = 200;
  Open();
  EXPECT_TRUE(isTold(kTooLong));
  EXPECT_FALSE(isTold(kInTime));
}

TEST_F(OpenBagTest, AFingerShowsWhatHasToBeHeldLonger) {
  const Point nest = Point{22, -40} + Point{-35, -47};
  Open();
  Steps(30);
  const int before = Pictures(screen.Interface);
  for (const int steps : {4, 60}) {
    Hold(nest, steps);
    EXPECT_GT(Pictures(screen.Interface), before) << steps;
    Steps(300);
    EXPECT_EQ(Pictures(screen.Interface), before);
  }
  Hold(Slot(3), 60);
  Steps(10);
  const int shown = Pictures(screen.Interface);
  Steps(240);
  EXPECT_LT(Pictures(screen.Interface), shown) << "food, too";
  Hold(nest, 160);
  EXPECT_TRUE(world.Player.Warp.IsWarping);
}

TEST_F(OpenBagTest, AFingerOnASlotDoesNothingOnceTheBagIsClosed) {
  Open();
  Press(Slot(2), 1);
  Tap(kBag);
  Release(Slot(2), 1);
  EXPECT_FALSE(IsOpen());
  EXPECT_FALSE(ui.ItemDetailWindow.IsShown());
  EXPECT_EQ(world.Player.Inventory.InHand().ItemData.ItemName(), ItemName::CLAYMORE);
}

TEST_F(OpenBagTest, AMealEndsWhenTheOtherThumbClosesTheBag) {
  Open();
  Press(Slot(3), 1);
  Steps(30);
  Tap(kBag);
  se.Played.clear();
  Steps(120);
  EXPECT_EQ(std::ranges::count(se.Played, SE096_EAT_CHEW), 0);
  Open();
  Release(Slot(3), 1);
  EXPECT_TRUE(Boxes()[3].HasItem());
}

TEST_F(OpenBagTest, AMealGoesOnWhenTheOtherThumbLeavesTheButton) {
  const auto grip = [this] {
    const engine::Node* node = world.View.DrawnPlace.Place().First();
    while (!dynamic_cast<const paper::Figure*>(node)) node = node->Next();
    return dynamic_cast<const paper::Figure*>(node)->Blade(paper::Slot::weapon).second;
  };
  Press(kBag);
  Steps(40);
  Press(Slot(3) + Point{0, 12}, 1);
  Steps(40);
  const Point chewing = grip();
  Release(kBag);
  Steps(20);
  EXPECT_TRUE(world.View.ChargeBar.IsShown());
  EXPECT_LT(Length(grip() - chewing), 2);
}

TEST_F(OpenBagTest, WhatOneFingerHoldsNoOtherOneDisturbs) {
  Put(5, ItemName::APPLE);
  Open();
  Press(Slot(3), 1);
  for (const Point other : {Slot(3), Slot(2), Slot(5), kSort}) Hold(other, 30);
  EXPECT_EQ(world.Player.Inventory.InHand().ItemData.ItemName(), ItemName::CLAYMORE);
  EXPECT_EQ(Boxes()[3].ItemData.ItemName(), ItemName::BREAD);
  Release(Slot(3), 1);
  EXPECT_TRUE(Boxes()[3].IsEmpty());
  EXPECT_EQ(Boxes()[5].ItemData.ItemName(), ItemName::APPLE);
}

TEST_F(OpenBagTest, HeLetsGoOfHisBagAlsoWhenItWasClosedMeanwhile) {
  Press(kBag);
  Steps(20);
  world.Player.Inventory.Close();
  Steps(30);
  EXPECT_EQ(std::ranges::count(se.Played, SE115_TRAP_ONSTAND), 0) << "it never was quite open";
  world.View.ChargeBar.Play(2, true);
  const int withBag = Pictures(screen.World);
  Steps(30);
  ASSERT_EQ(Pictures(screen.World), withBag) << "nothing else comes or goes";
  Release(kBag);
  EXPECT_LT(Pictures(screen.World), withBag);
  EXPECT_TRUE(world.View.ChargeBar.IsShown()) << "it is that of a blow by now";
}

TEST_F(OpenBagTest, WindowsStayWhereTheyAreDraggedAndSpringBackFromBeyondTheScreen) {
  Open();
  Steps(10);
  const Point tab{33, -71}, grip = tab + Point{13, 3};  // beside its middle: the window does not jump to the finger
  const float top = ui::LayoutHeight() / 2;
  ASSERT_GT(top, 125) << "a tall screen";
  Press(Point{22, -40} + grip);
  Hold(Point{22, -40} + tab + Point{10, 0}, 2, 1);
  EXPECT_EQ(ui.BagWindow.Wanted().x, 22) << "a second finger does not pull";
  Release(Point{0, 80} + grip);
  Steps(10);
  EXPECT_EQ(ui.BagWindow.Wanted().x, 0);
  EXPECT_EQ(ui.BagWindow.Wanted().y, 80);
  Press(Point{0, 80} + tab);
  Release({33, top});
  Steps(10);
  EXPECT_EQ(ui.BagWindow.Wanted().y, top - 41) << "all of it is seen";
}

TEST_F(OpenBagTest, TheCardTellsGiftsWithTheirNumbers) {
  ui.ItemDetailWindow.Show(0);
  EXPECT_TRUE(Reads(data.TextOf(TextID::ENCHANT_NAME_ATK_S1)));
  EXPECT_TRUE(Reads("Lv2")) << "two of one kind";
  EXPECT_TRUE(Reads("[4/9]"));
  ui.ItemDetailWindow.Show(4);
  EXPECT_TRUE(Reads("Lv1"));
  EXPECT_FALSE(Reads("[2/9]")) << "what has no level has no sum";
  world.Player.Grid.Enter(1, 0, 1, true);
  EXPECT_FALSE(ui.ItemDetailWindow.IsShown()) << "he goes on";
}

TEST_F(OpenBagTest, ALongCardStaysUnderTheFingerThatDragsIt) {
  GiftList gifts{};
  for (std::size_t i = 0; i < gifts.size(); ++i) gifts[i] = data.Gifts[i + 1].ENCHANT_ID;
  Put(2, ItemName::CLAYMORE, gifts);
  ui.ItemDetailWindow.Show(2);
  const std::string name(Boxes()[2].ItemData.Text());
  const Point before = PlaceOf(name), finger{-45, before.y}, way{10, 20};
  Press(finger);
  Release(finger + way);
  EXPECT_NEAR(PlaceOf(name).x, before.x + way.x, 1);
  EXPECT_NEAR(PlaceOf(name).y, before.y + way.y, 1);
}

TEST_F(OpenBagTest, SootIsWashedOffAtTheFountain) {
  stage.Things.Fountain.Location = {.X = 0, .Y = 0, .FieldIndex = 1};
  Open();
  ui.ItemDetailWindow.Show(0);
  const Point soot = Point{-52, -36} + Point{0, 19.5f};
  Hold(soot, 60);
  EXPECT_EQ(Boxes()[0].ItemData.Soot(), 37);
  Hold(soot, 120);
  EXPECT_EQ(Boxes()[0].ItemData.Soot(), 0);
}

TEST_F(OpenBagTest, AGiftIsWashedOffFoodAlsoWhenHisWeaponHasNoRoomForIt) {
  stage.Things.Fountain.Location = {.X = 0, .Y = 0, .FieldIndex = 1};
  GiftList full;
  full.fill(Gift::HP_S1);
  Boxes()[0].ItemData.Load(ItemName::CATANA, 100, 0, 0, 0, {}, full, data);
  Put(5, ItemName::APPLE, {Gift::ATK_S1});
  Open();
  ui.ItemDetailWindow.Show(5);
  Hold({-52, -32.5f}, 180);
  EXPECT_FALSE(Boxes()[5].ItemData.Has(Gift::ATK_S1));
}

TEST_F(OpenBagTest, OnlyWhatWasHeldUnderTheWaterIsWashed) {
  stage.Things.Fountain.Location = {.X = 0, .Y = 0, .FieldIndex = 1};
  const Point soot{-52, -16.5f}, firstGift{-52, -32.5f};
  const auto allSoot = [this] {
    int sum = 0;
    for (const auto& box : Boxes()) sum += box.ItemData.Soot();
    return sum;
  };
  const int before = allSoot();
  Open();
  for (const Point other : {Slot(2), kSort}) {
    ui.ItemDetailWindow.Show(1);
    Press(soot, 1);
    Steps(120);
    Tap(other);
    Release(soot, 1);
    EXPECT_EQ(allSoot(), before) << "the card of another thing came beneath the finger";
  }
  Put(5, ItemName::CATANA, {Gift::HP_S1});
  ui.ItemDetailWindow.Show(5);
  Press(soot, 1);
  Steps(120);
  Tap(firstGift);
  Release(soot, 1);
  EXPECT_TRUE(Boxes()[5].ItemData.Has(Gift::HP_S1));
  EXPECT_EQ(Boxes()[5].ItemData.Soot(), 0);
}

TEST_F(OpenBagTest, AFingerThatStaysOpensTheBagOnceHisHandsAreFree) {
  const auto reel = [this] { world.Player.Stagger.Start(StaggerKind::GUARD_BREAK, 0.25f); };
  reel();
  Hold(kBag, 10);
  Steps(60);
  EXPECT_FALSE(IsOpen()) << "it has left";
  reel();
  Hold(kBag, 36);
  EXPECT_TRUE(IsOpen()) << "as long as always, however long he reeled";
  Hold(kBag, 70);
  EXPECT_FALSE(IsOpen()) << "closed, and not opened again";
}

TEST_F(OpenBagTest, AFingerThatIsLostPressesNothing) {
  stage.Things.Fountain.Location = {.X = 0, .Y = 0, .FieldIndex = 1};
  ui.RetryButton.Show();
  Open();
  const auto& player = world.Player;
  const auto state = [&] {
    return std::tuple(player.Inventory.InHandIndex(), player.Inventory.CountItems(), Boxes()[2].ItemData.Soot(),
                      player.Warp.IsWarping, player.FlowRequests.Retry.Here);
  };
  const struct {
    const char* Button;
    Point Place;
    int Steps;
  } kButtons[] = {{"swap", kSwap, 4},     {"weapon", Slot(2), 4},           {"soot on its card", {-52, -16.5f}, 120},
                  {"food", Slot(3), 130}, {"to the nest", {-13, -87}, 160}, {"get up again", {39, -28}, 4}};
  for (const auto& [button, place, steps] : kButtons) {
    const auto before = state();
    for (const bool hides : {false, true}) {
      Press(place);
      Steps(steps);
      if (!hides) screen.Fingers.LoseAll();  // the system takes it away
      screen.Interface.Visible(!hides);
      Steps(1);
      screen.Interface.Visible(true);
      Release(place);
      Steps(30);
      EXPECT_EQ(state(), before) << button << (hides ? ", hidden under it" : "");
    }
    Hold(place, steps);
    Steps(30);
    EXPECT_NE(state(), before) << button << ", let go";
  }
}

TEST_F(OpenBagTest, TheSwapIsAskedForUntilHeCan) {
  world.Player.Stagger.Start(StaggerKind::GUARD_BREAK, 0.25f);
  Tap(kSwap);
  Steps(60);
  EXPECT_EQ(world.Player.Inventory.InHand().ItemData.ItemName(), ItemName::LONG_BOW);
  Tap(kSwap);
  Steps(60);
  EXPECT_EQ(world.Player.Inventory.InHand().ItemData.ItemName(), ItemName::CLAYMORE);
}

}  // namespace
