#include <random>

#include "game/names/text_id.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/player_parts.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/item_detail_window.h"
#include "tests/assets.h"
#include "tests/ledger.h"
#include "tests/play/stagehand.h"

using namespace game;

namespace {

using engine::Point;

/// Bag, swap, slots, sorting, the card, both handles, the chest's slots and the key of the pan.
constexpr Point kPlaces[] = {{66, 19},  {-66, 19},  {-11, -8}, {11, -8},  {33, -8},   {55, -8},
                             {0, -28},  {22, -28},  {44, -28}, {58, -87}, {-52, -16}, {-52, -33},
                             {-52, -3}, {55, -111}, {-64, 86}, {-44, 86}, {-18, 21}};
constexpr ItemName kThings[] = {ItemName::CATANA, ItemName::IRON_HAMMER, ItemName::STONE,
                                ItemName::APPLE,  ItemName::BREAD,       ItemName::MEAT_RAW};

/// Three fingers come and go as they like, at the fountain, the chest and the pan.
TEST(ManyFingers, NothingDoublesAndNothingSticks) {
  RealKit();
  for (unsigned seed = 0; seed < 12; ++seed) {
    SCOPED_TRACE(seed);
    engine::Session session;
    Stagehand hand(session, RealData(), Stage::LOBBY, SystemLanguage::English);
    constexpr int kFirstMark = kRespawnRows - 1 - static_cast<int>(std::size(kThings));
    for (std::size_t i = 0; i < std::size(kThings); ++i) {
      hand.Player.Inventory.ItemBox[i + 1].ItemData.Load(kThings[i], 20, 0, 37, kFirstMark + static_cast<int>(i), {},
                                                         {Gift::HP_S1}, hand.Data);  // soot and a gift to wash off
    }
    auto& things = hand.Stage.Things;
    things.Skillet.Create(things.Chest.Location.X - 1, things.Chest.Location.Y, hand.Thing(ItemName::SKILLET));
    hand.Stand(seed % 3 == 0   ? things.Fountain.Location
               : seed % 3 == 1 ? things.Chest.Location
                               : things.Skillet.Location);
    hand.OpenBag();
    hand.Root.PlayPads.LEFT.Visible(false);  // or what misses the bag would lead him away
    hand.Root.PlayPads.RIGHT.Visible(false);

    std::mt19937 chance(seed);
    std::optional<Point> down[3];
    Ledger ledger;
    for (int turn = 0; turn < 200; ++turn) {
      const int finger = static_cast<int>(chance() % 3);
      auto& place = down[finger];
      if (place) {
        session.Release(*std::exchange(place, {}) + Point{0, chance() % 6 == 0 ? 50.f : 0.f}, finger);
      } else {
        session.Press(place.emplace(kPlaces[chance() % std::size(kPlaces)]), finger);
      }
      session.Steps(chance() % 4 == 0 ? 70 : static_cast<int>(chance() % 5));
      ledger.Read(hand.Root);
      for (int mark = kFirstMark; mark < kFirstMark + std::ssize(kThings); ++mark) ASSERT_FALSE(ledger[mark].Doubled);
    }
    for (int finger = 0; finger < 3; ++finger) {
      if (down[finger]) session.Release(*down[finger], finger);
    }
    hand.Pass(3);
    EXPECT_FALSE(hand.UI.BagWindow.IsInHand());
    if (!hand.Player.Inventory.IsOpen()) hand.OpenBag();
    EXPECT_TRUE(hand.UI.BagWindow.IsShown());
    EXPECT_EQ(hand.UI.BagWindow.SlideY(), 0);
    hand.Hold({66, 19}, 0.05f);
    hand.Pass(0.3f);
    EXPECT_FALSE(hand.UI.BagWindow.IsShown());
    EXPECT_FALSE(hand.UI.ItemDetailWindow.IsShown());
  }
}

TEST(ManyFingers, NoGuardStaysUpWhenBothHaveLeftThePad) {
  RealKit();
  engine::Session session;
  Stagehand hand(session, RealData(), Stage::LOBBY, SystemLanguage::English);
  hand.Arm(ItemName::LARGE_SHIELD);
  constexpr Point kLeftPad{-39, -70};
  session.Press(kLeftPad, 1);
  hand.Pass(1);
  ASSERT_TRUE(hand.Player.Guard.IsGuarding());
  hand.Hold(kLeftPad, 0.05f);
  session.Release(kLeftPad, 1);
  hand.Pass(2);
  EXPECT_FALSE(hand.Player.Guard.IsGuarding());
}

}  // namespace
