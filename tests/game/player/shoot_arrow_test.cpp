#include "game/player/view/shoot_arrow.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/enemy_logic.h"
#include "game/enemy/logic/parry.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/action.h"
#include "game/player/logic/action_results.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/landing.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/left_things.h"
#include "tests/world.h"

namespace game::player::view {

class FlightTest : public WorldTest {
 protected:
  /// A shot that flies over two columns.
  Bullet& Aim(ShootEffect effect, int landingFrame = 30) {
    Bullet& shot = world.Player.Action.Guns[0].Bullet;
    shot.GunIndex = 0;
    shot.LinkedGuns = 0b1;
    shot.Effect.ShootEffect = effect;
    shot.Target = {.RangeX = 2, .LandingX = world.Player.Grid.X() + 2, .LandingFrame = landingFrame};
    return shot;
  }

  /// Range, row, trigger and landing of each shot.
  static std::vector<Target> Shots(std::initializer_list<std::array<int, 4>> shots) {
    std::vector<Target> targets;
    for (const auto& [x, y, trigger, landing] : shots) {
      targets.push_back({.RangeX = x, .RangeY = y, .TriggerFrame = trigger, .LandingFrame = landing});
    }
    return targets;
  }

  struct Expected {
    float Seconds;
    engine::Point End;
  };
  static void Expect(const Flight::Legs& legs, std::vector<Expected> expected) {
    ASSERT_GE(legs.size(), expected.size());
    for (std::size_t i = 0; i < expected.size(); ++i) {
      EXPECT_NEAR(legs[i].Seconds, expected[i].Seconds, 1e-4f) << i;
      EXPECT_NEAR(legs[i].To.x, expected[i].End.x, 1e-3f) << i;
      EXPECT_NEAR(legs[i].To.y, expected[i].End.y, 1e-3f) << i;
    }
  }
};

TEST_F(FlightTest, EachKindFliesItsWay) {
  const Flight way("StraightArrow");  // its curves bend the legs, but move no end
  Expect(way.Straight({2, 4, {74, -60}}, Shots({{1, 0, 4, 13}, {2, 0, 4, 17}, {3, 0, 4, 21}})),
         {{1 / 12.f, {101.75f, -44}}, {1 / 12.f, {129.5f, -52}}, {1 / 6.f, {185, -48}}});
  Expect(way.Arc({1, 2, {37, -30}}, Shots({{3, 0, 10, 28}, {4, 1, 10, 34}}), 4, 18, -270),
         {{0.15f, {92.5f, 25.5f}}, {0.15f, {144, -30}}, {5 / 60.f, {166, -45}}});
  Expect(way.Storm({0, 0, {0, 0}}, Shots({{2, 0, 10, 20}, {3, 1, 10, 26}, {4, 1, 10, 32}})),
         {{11 / 60.f, {74, 9}}, {6 / 60.f, {111, -6}}, {17 / 60.f, {148, -6}}});

  const Flight::Legs fall = way.Fall({3, 5, {111, -75}}, Shots({{0, -1, 0, 6}, {2, 0, 0, 30}, {2, 1, 0, 36}}));
  Expect(fall, {{0.1f, {111, -51}}});
  EXPECT_NEAR(fall[1].Seconds, 0.4f, 1e-4f);
  EXPECT_NEAR(fall[2].Seconds, 0.1f, 1e-4f);
  EXPECT_NEAR(fall[2].To.x, 185, 4);
  EXPECT_EQ(fall[2].To.y, -81);
}

TEST_F(FlightTest, AnArrowLeavesTheBagOnlyWhenItFlies) {
  Load("00000000");
  auto& boxes = world.Player.Inventory.ItemBox;
  const auto put = [&](std::size_t box) { boxes[box].ItemData.Load(ItemName::ARROW, 1, 0, 0, 0, {}, {}, data); };
  put(3);
  put(7);

  Bullet& gun = Aim(ShootEffect::STRAIGHT_ARROW);
  gun.LinkedGuns = 0b11;  // of one attack: they share its arrow
  Bullet second = gun;
  second.GunIndex = 1;
  player::ShootArrow& arrows = world.Player.ShootArrow;
  world.Player.ActionResults.LetFly(second);
  EXPECT_TRUE(boxes[3].HasItem());
  world.Player.ActionResults.LetFly(gun);
  EXPECT_FALSE(boxes[3].HasItem());
  EXPECT_TRUE(boxes[7].HasItem());
  EXPECT_EQ(arrows.FindItemData(gun.Effect.ShootEffect, 0)->ItemName(), ItemName::ARROW);

  for (int i = 0; i < 8; ++i) {
    put(3);
    world.Player.ActionResults.LetFly(gun);
    EXPECT_EQ(boxes[3].IsEmpty(), i < 7) << i << ": eight fly at most";
  }
  EXPECT_TRUE(arrows.Hide(gun.Effect.ShootEffect, 5));
  world.Player.ActionResults.LetFly(gun);
  EXPECT_FALSE(boxes[3].HasItem());
  Frames(30);
  EXPECT_EQ(arrows.FindIndex(gun.Effect.ShootEffect, 0, 0), -1);
}

TEST_F(FlightTest, AnArrowThatFindsNoPlaceAnywhereWaits) {
  Load("00000000");
  ItemData arrow;
  arrow.Load(ItemName::ARROW, 1, 0, 0, 0, {}, {}, data);
  auto& boxes = world.Player.Inventory.ItemBox;
  boxes[3].ItemData = arrow;
  const Bullet& gun = Aim(ShootEffect::STORM_ARROW);
  world.Player.ActionResults.LetFly(gun);
  for (auto& box : boxes) {
    if (box.IsEmpty()) box.ItemData = arrow;
  }
  while (stage.DropItems.CountFree() > 0) stage.LeaveDropItem({.X = 1, .ItemData = arrow}, 0);
  player::LayOnGround(world.Player, gun);
  EXPECT_EQ(stage.DropItems.Waiting().size(), 1u);
  stage.LeaveDropItem({.X = 1, .IsHis = true, .ItemData = arrow}, 0);
  EXPECT_EQ(std::ranges::count(stage.LeftThings.All(), true, &stage::LeftThing::Stays), 1) << "out of his hand";
}

TEST_F(FlightTest, AJavelinThatIsParriedLiesBeforeWhoeverParriesIt) {
  Load("00000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 2, 0}});
  data.Player[0].ITEM_ID = ItemName::JAVELIN;
  Wield(ItemName::JAVELIN);
  world.Player.Inventory.ItemBox[1].ItemData.Load(ItemName::JAVELIN, 100, 0, 0, 0, {}, {}, data);
  world.Player.Inventory.ItemBox[1].EquipState = EquipState::SUB;
  const Bullet& gun = Aim(ShootEffect::STRAIGHT_JABELIN);
  world.Player.ActionResults.LetFly(gun);
  Frames(29);
  auto& foe = world.Enemies.All[0].Logic;
  foe.Parry.Activate(true);
  foe.TakeHit(gun);
  Frames(90);
  EXPECT_EQ(stage.FindDropItem(1, 0), 0);
}

TEST_F(FlightTest, WhoFallsHasAgainWhatIsInTheAir) {
  data.Player.push_back(data.Player[0]);
  data.Player[1].ITEM_ID = ItemName::JAVELIN;
  for (const auto& [effect, shot, inHand, fliesBack] :
       {std::tuple{ShootEffect::FALL_ARROW, ItemName::ARROW, ItemName::JAVELIN, false},
        {ShootEffect::STRAIGHT_JABELIN, ItemName::JAVELIN, ItemName::TREE_STICK, false},
        {ShootEffect::STRAIGHT_JABELIN, ItemName::JAVELIN, ItemName::TREE_STICK, true}}) {
    Load("00000000");
    Wield(ItemName::JAVELIN);
    auto& bag = world.Player.Inventory;
    bag.ItemBox[1].ItemData.Load(ItemName::TREE_STICK, 100, 0, 0, 0, {}, {}, data);
    bag.ItemBox[1].EquipState = EquipState::SUB;
    bag.ItemBox[3].ItemData.Load(ItemName::ARROW, 1, 0, 0, 0, {}, {}, data);
    Bullet& gun = Aim(effect);
    world.Player.ActionResults.LetFly(gun);
    gun.Target = {.RangeX = 2, .RangeY = 7, .LandingX = 2, .LandingY = 7};
    if (fliesBack) player::LayOnGround(world.Player, gun);
    ASSERT_FALSE(bag.Has(shot));
    world.Player.HP.Hurt(9999, HPCause::DAMAGE_DIRECT);
    EXPECT_TRUE(bag.Has(shot));
    EXPECT_EQ(bag.InHand().ItemData.ItemName(), inHand) << "a dead man takes no other weapon";
  }
}

TEST_F(FlightTest, TheFloatIsDrawnInWhenHeDoesSomethingElse) {
  data.Player[0].ITEM_ID = ItemName::FISHING_ROD;
  Load("00000000");
  Wield(ItemName::FISHING_ROD);
  world.Player.Grid.Enter(2, 0, 0, true);
  const auto isSeen = [&] {
    for (engine::Node* node = screen.World.First(); node; node = node->Next()) {
      if (node->Shown() && node->X() > ToViewX(3)) return true;
    }
    return false;
  };
  world.Player.ActionResults.LetFly(Aim(ShootEffect::FISHING_FLOAT, 10));
  Frames(120);
  EXPECT_TRUE(isSeen()) << "it lies on the water";
  world.Player.StartAction(PlayersAbility::MoveBack);
  Frames(120);
  EXPECT_FALSE(isSeen());
}

}  // namespace game::player::view
