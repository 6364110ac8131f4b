#include "game/player/view/player_view.h"

#include <algorithm>

#include "../../world.h"
#include "engine/learnt_names.h"
#include "game/core/bullet.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/view/view_root.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/enum_se.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "game/player/gifts/gifts.h"
#include "game/player/input/input.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/stagger.h"
#include "game/player/logic/weapon_modes.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/warp_memory.h"
#include "tests/play/sight.h"

using namespace game;

namespace {

class ViewTest : public WorldTest {
 protected:
  int Heard(EnumSE sound) const { return static_cast<int>(std::ranges::count(se.Played, sound)); }

  static const paper::Figure* BodyAt(const engine::Node& place) {
    const engine::Node* node = place.First();
    while (!dynamic_cast<const paper::Figure*>(node)) node = node->Next();
    return dynamic_cast<const paper::Figure*>(node);
  }
  const paper::Figure* Body() const { return BodyAt(view.DrawnPlace.Place()); }

  /// The ends of a weapon, seen from the feet of who bears it.
  static std::pair<engine::Point, engine::Point> WeaponOf(const paper::Figure& body) {
    const auto [tip, grip] = body.Blade(paper::Slot::weapon);
    return {tip - body.WorldPlace(), grip - body.WorldPlace()};
  }
  std::pair<engine::Point, engine::Point> Weapon() const { return WeaponOf(*Body()); }

  player::PlayerLogic& player = world.Player;
  player::view::PlayerView& view = world.View;
};

TEST_F(ViewTest, AShadowStaysWhereAPushBeganAndFollowsALeapLate) {
  Load("000");
  view.DrawnPlace.ViewXY(2, 0);
  view.DrawnPlace.Nudge(0.1f, 4, true);
  Frames(8);
  EXPECT_EQ(view.DrawnPlace.ViewX(), 6);
  EXPECT_EQ(view.DrawnPlace.Shadow.ViewX(), 2);
  view.DrawnPlace.SlideXY(view.DrawnPlace.STEP, 0.1f, 0, 37, nullptr, 0, 0, nullptr, 2);
  Frames(6);
  EXPECT_EQ(view.DrawnPlace.ViewX(), 37);
  EXPECT_NEAR(view.DrawnPlace.Shadow.ViewX(), 37 / 2, 2) << "it takes twice as long";
}

TEST_F(ViewTest, TheShadowOfABlowBeginsWhereHeStands) {
  TakeRealData();
  Load("000");
  Wield(ItemName::CATANA_DANDARA);
  ASSERT_TRUE(player.StartAction(PlayersAbility::MoveForward));
  Frames(90);
  ASSERT_TRUE(player.StartAction(engine::Named<PlayersAbility>("Catana_ShadowSlash")));
  EXPECT_EQ(view.DrawnPlace.Shadow.ViewX(), view.DrawnPlace.ViewX());
}

TEST_F(ViewTest, AGiftColoursHimUntilItEnds) {
  TakeRealData();
  Load("000");
  Wield(ItemName::CATANA, {Gift::LEAF_HIDE, Gift::SHADOW_BLINK});
  player::Gifts& gifts = player.Gifts;
  for (const auto& [lasts, ends] : {std::pair<player::Spell&, player::Spell&>{gifts.LeafHide, gifts.ShadowBlink},
                                    {gifts.ShadowBlink, gifts.LeafHide}}) {
    lasts.Start();
    Frames(60);
    const engine::Colour own = Body()->Tint();
    EXPECT_NE(own, engine::kWhite);
    ends.Start();
    Frames(60);
    EXPECT_EQ(Body()->Tint() == own, &lasts == &gifts.ShadowBlink) << "the shadow is seen: it takes the next hit";
    ends.Stop();
    Frames(60);
    EXPECT_EQ(Body()->Tint(), own) << "another one has ended";
    player.Inventory.ReloadInHand();
    Frames(60);
    EXPECT_EQ(Body()->Tint(), own) << "he has eaten";
    lasts.Stop();
    EXPECT_EQ(Body()->Tint(), engine::kWhite);
  }
}

TEST_F(ViewTest, AnotherWeaponNeitherHidesNorShowsHim) {
  data.Player[0].ANIMATION_OBJECT = "TREE_STICK";
  Load("000");
  for (const bool seen : {true, false}) {
    if (seen) {
      view.PlayerAnimation.Wait();
    } else {
      view.PlayerAnimation.Hide();
    }
    player.FollowWeapon();
    EXPECT_EQ(view.PlayerAnimation.IsShown(), seen);
  }
}

TEST_F(ViewTest, ADrawnBladeIsSeenDrawnWhenTheMaskOfTheVoidBreaks) {
  TakeRealData();
  Load("000");
  Wield(ItemName::CATANA, {Gift::VOID_MASK});
  const auto tip = [this] {
    Frames(60);
    return Weapon().first;
  };
  const engine::Point sheathed = tip();
  player.DrawWeapon(true);
  const engine::Point drawn = tip();
  player.GainSoot(1, 0);
  const engine::Point now = tip();
  EXPECT_LT(Length(now - drawn), Length(now - sheathed));
}

TEST_F(ViewTest, HeStandsUpStraightAfterAllThatHeDoes) {
  TakeRealData();
  const std::pair<ItemName, std::function<void()>> kDeeds[] = {
      {ItemName::GREAT_SHIELD,
       [this] {
         player.StartAction(engine::Named<PlayersAbility>("GreatShield_FlickGuard_ON"));
         Frames(30);
         player.StartAction(PlayersAbility::MoveForward);
       }},
      {ItemName::GREAT_SWORD,  // he leaps into another field before he has recovered from his blow
       [this] {
         player.StartAction(engine::Named<PlayersAbility>("GreatSword_Slash"));
         Frames(35);
         view.PlayerAnimation.JumpFieldForward(0.4f, 0);
         view.PlayerAnimation.TouchDown(0.4f);
       }},
      {ItemName::CLAYMORE, [this] { player.Stagger.Start(StaggerKind::RECOIL_GUARD, 0.64f); }},
      {ItemName::SHELL_SWORD, [this] { view.PlayerAnimation.Stagger(); }},  // it breaks
      {ItemName::NINJA_SICKLE, [this] { view.PlayerAnimation.PlayPose("ONHIT_PULL", 1); }}};
  for (const auto& [weapon, deed] : kDeeds) {
    Load("00000");
    Wield(weapon);
    deed();
    Frames(150);
    const engine::Point tip = Weapon().first;
    view.PlayerAnimation.Wait();
    Frames(30);
    float nearest = 99;  // to where it was, in a whole breath
    for (int i = 0; i < 200; ++i) {
      Frames(1);
      nearest = std::min(nearest, Length(Weapon().first - tip));
    }
    EXPECT_LT(nearest, 0.3f) << engine::NameOf(weapon);
  }
}

TEST_F(ViewTest, HeBreathesAgainAfterEachOfThreeParries) {
  TakeRealData();
  Load("000");
  Wield(ItemName::USAGI_SWORD_BUNNY);
  for (int parry = 1; parry <= 3; ++parry) {
    view.PlayerAnimation.Parry();
    Frames(60);
    const engine::Point tip = Weapon().first;
    Frames(20);
    EXPECT_GT(Length(Weapon().first - tip), 0.3f) << parry;
  }
}

TEST_F(ViewTest, WhoeverStaggersIsSeenToDoSoForJustAsLong) {
  TakeRealData();
  Load("0000000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 9, 0}});
  Wield(ItemName::USAGI_SWORD_BUNNY);
  auto& foe = world.Enemies.All[0];
  const auto tips = [&] { return std::pair(Weapon().first, WeaponOf(*BodyAt(foe.View.DrawnPlace.Place())).first); };
  Frames(60);
  const auto [his, its] = tips();
  player.StartGuard(GuardCategory::HOLD);
  player.TakeHit({.Damage = {.DamageValue = 999}});
  ASSERT_TRUE(player.Stagger.IsActive());
  foe.Logic.BeginStagger(StaggerKind::RECOIL_PARRY, player.Stagger.Length());
  for (const bool staggers : {true, false}) {
    Frames(120);
    ASSERT_EQ(player.Stagger.IsActive(), staggers);
    const auto [hisNow, itsNow] = tips();
    EXPECT_EQ(Length(hisNow - his) > 6, staggers);
    EXPECT_EQ(Length(itsNow - its) > 6, staggers);
  }
}

TEST_F(ViewTest, WhatHeBeginsAsHeSetsOutIsSeen) {
  TakeRealData();
  const auto guardAfter = [this](PlayersAbility step) {
    Load("00000");
    Wield(ItemName::USAGI_SWORD_BUNNY);
    player.StartAction(step);
    player.StartAction(PlayersAbility::Guard_Hold);
    Frames(100);
    return Weapon().first;
  };
  EXPECT_LT(Length(guardAfter(PlayersAbility::MoveForward) - guardAfter(PlayersAbility::NONE)), 1);
}

TEST_F(ViewTest, WhoLeavesAtOnceDoesNotStandInTheAir) {
  data.Player[0].ANIMATION_OBJECT = "TREE_STICK";
  const auto handAfter = [this](bool lands, bool usesHook) {
    Load("000");
    if (lands) view.PlayerAnimation.TouchDown(0.15f);
    if (usesHook) {
      view.PlayerAnimation.WhipHook();
    } else {
      view.PlayerAnimation.JumpFieldBackward(0.6f, 1);
    }
    Frames(24);
    return Weapon().second;
  };
  for (const bool usesHook : {false, true})
    EXPECT_LT(Length(handAfter(true, usesHook) - handAfter(false, usesHook)), 0.1f) << usesHook;
}

TEST_F(ViewTest, AnAlarmSoundsOnlyWhenHeFallsIntoDanger) {
  Load("000");
  constexpr struct {
    int Before, Damage, Alarms;
  } kCases[] = {{30, 15, 1}, {15, 5, 0}, {30, 10, 1}, {30, 30, 0}, {100, 50, 0}};
  for (const auto& [before, damage, alarms] : kCases) {
    player.HP.Initialize(before, 100);
    se.Played.clear();
    player.HP.Hurt(damage, HPCause::DAMAGE_DIRECT);
    EXPECT_EQ(Heard(EnumSE::SE051_HP_ALERT), alarms) << before << " - " << damage;
  }
}

TEST_F(ViewTest, HeRunsAlongABladeAndLeapsBack) {
  Load("0000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 2, 0, 6000}});
  data.PlayersAbility[1].CATEGORIZE_BLADE_WALK_SLASH = true;
  Wield(ItemName::TREE_STICK);
  player.StartGuard(GuardCategory::PASSIVE);
  const auto leap = [this] {
    ASSERT_TRUE(player.BladeWalk.Start(0));
    EXPECT_TRUE(player.Guard.IsGuarding()) << "nobody has put the shield away";
    Frames(100);
    EXPECT_EQ(view.DrawnPlace.ViewY(), 8);
    EXPECT_TRUE(See("FingerGesture", "Finger")) << "he can strike as long as he stands there";
  };
  const auto isDown = [this] {
    EXPECT_FALSE(player.BladeWalk.IsActive());
    EXPECT_FALSE(See("FingerGesture", "Finger"));
    Frames(20);
    EXPECT_EQ(view.DrawnPlace.ViewY(), 0);
    EXPECT_EQ(view.DrawnPlace.ViewX(), player.Grid.ViewX());
  };
  leap();
  Frames(102);
  isDown();
  leap();
  world.Enemies.All[0].Logic.HP.Hurt(999, HPCause::DAMAGE_DOT_POISON);
  isDown();
}

TEST_F(ViewTest, WhoseFoeFallsWhileHeStepsBackComesDownWhereThatStepEnds) {
  data.PlayersAbility[1].CATEGORIZE_BLADE_WALK_SLASH = true;
  Load("0000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 2, 0, 6000}});
  Wield(ItemName::TREE_STICK);
  player.Grid.Initialize(1, 0, 0);
  player.StartAction(PlayersAbility::MoveBack);
  ASSERT_TRUE(player.BladeWalk.Start(0));
  world.Enemies.All[0].Logic.HP.Hurt(999, HPCause::DAMAGE_DOT_POISON);
  Frames(60);
  EXPECT_EQ(view.DrawnPlace.ViewX(), player.Grid.ViewX());
}

TEST_F(ViewTest, WhoeverStrikesAsHeLeapsOntoABladeComesDown) {
  data.PlayersAbility[1].CATEGORIZE_BLADE_WALK_SLASH = true;
  for (const int steps : {1, 5, 8, 10, 14}) {
    Load("0000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 2, 0, 6000}});
    Wield(ItemName::TREE_STICK);
    ASSERT_TRUE(player.BladeWalk.Start(0));
    Frames(steps);
    player.BladeWalk.StrikeFromBlade(ActionKey::FLICK_RIGHT);
    Frames(60);
    EXPECT_FALSE(player.BladeWalk.IsActive());
    EXPECT_EQ(view.DrawnPlace.ViewY(), 0) << steps;
    EXPECT_NEAR(view.DrawnPlace.ViewX(), player.Grid.ViewX(), 8) << steps << ": he stands in his own column";
  }
}

TEST_F(ViewTest, WhomPoisonKillsOnABladeLeapsNoMore) {
  data.PlayersAbility[1].CATEGORIZE_BLADE_WALK_SLASH = true;
  for (const int steps : {1, 8, 100}) {
    Load("0000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 2, 0, 6000}});
    Wield(ItemName::TREE_STICK);
    ASSERT_TRUE(player.BladeWalk.Start(0));
    Frames(steps);
    player.HP.Hurt(9999, HPCause::DAMAGE_DOT_POISON);
    for (int i = 0; i < 240; ++i) {
      Frames(1);
      ASSERT_EQ(view.DrawnPlace.ViewY(), 0) << steps << ", " << i;
    }
    EXPECT_NEAR(view.DrawnPlace.ViewX(), player.Grid.ViewX(), 8);
  }
}

TEST_F(ViewTest, TheLastStepOfADeadManWakesNoMonument) {
  Load("0000");
  auto& point = stage.Things.WarpMemory.Data[0];
  point.StageName = Stage::FOREST_01;
  point.Remembered = false;
  stage.Things.Monument.Location = {1, 0, 0};
  player.StartAction(PlayersAbility::MoveForward);
  Frames(2);
  player.HP.Hurt(9999, HPCause::DAMAGE_DIRECT);
  Frames(60);
  EXPECT_EQ(player.Grid.X(), 1) << "he lies where it led him";
  EXPECT_FALSE(point.Remembered);
}

TEST_F(ViewTest, AMonumentIsRememberedOnceAndNotWhileATreeCoversIt) {
  Load("0000", {{Enemy::BARRICADE_TREE, 3, 0}});
  auto& point = stage.Things.WarpMemory.Data[0];
  point.StageName = Stage::FOREST_01;
  point.Remembered = false;
  const auto walk = [&] {
    player.StartAction(PlayersAbility::MoveForward);
    Frames(60);
  };
  stage.Things.Monument.Location = {3, 0, 0};
  player.Grid.Enter(3, 0, 0, true);
  EXPECT_FALSE(point.Remembered);
  player.Grid.Enter(0, 0, 0, true);
  stage.Things.Monument.Location = {1, 0, 0};
  walk();
  EXPECT_TRUE(point.Remembered);
  EXPECT_TRUE(player.Grid.Freeze.IsFrozen());
  Frames(60 * 9);
  EXPECT_FALSE(player.Grid.Freeze.IsFrozen());
  player.StartAction(PlayersAbility::MoveBack);
  Frames(60);
  walk();
  EXPECT_EQ(player.Grid.X(), 1);
  EXPECT_FALSE(player.Grid.Freeze.IsFrozen());
}

TEST_F(ViewTest, AMealThatIsBrokenOffIsHeardNoMore) {
  data.Player.push_back({.ITEM_ID = ItemName::APPLE, .ITEM_CATEGORY = ItemCategory::FOOD_STUFF});
  Load("000");
  player.Inventory.ItemBox[1].ItemData.Load(ItemName::APPLE, 5, 0, 0, 0, {}, {}, data);
  player.OpenBag();
  const auto letGo = [this] { world.Input.TakeFromBag(ActionKey::KEY_ITEMBOX_EAT_CANCEL, 1); };
  const auto throwsInVain = [this] {
    while (stage.PutDropItem({.Stays = true, .ItemData = player.Inventory.ItemBox[1].ItemData}, 0)) continue;
    world.Input.TakeFromBag(ActionKey::KEY_ITEMBOX_THROW_UP, 1);
  };
  const auto isStruck = [this] { player.TakeHit({.Damage = {.DamageValue = 1}}); };
  const std::pair<std::function<void()>, int> kCases[] = {{[] {}, 7}, {letGo, 0}, {throwsInVain, 0}, {isStruck, 0}};
  for (const auto& [happens, chews] : kCases) {
    se.Played.clear();
    world.Input.TakeFromBag(ActionKey::KEY_ITEMBOX_EAT_START, 1);
    happens();
    Frames(150);
    EXPECT_EQ(Heard(EnumSE::SE096_EAT_CHEW), chews);
  }
}

TEST_F(ViewTest, ACrashedGuardIsHeardTwice) {
  Load("000");
  constexpr std::pair<StaggerKind, int> kCases[] = {{StaggerKind::RECOIL_GUARD, 1}, {StaggerKind::GUARD_CRASH, 2}};
  for (const auto& [category, times] : kCases) {
    se.Played.clear();
    player.Stagger.Start(category, 0.1f);
    EXPECT_EQ(Heard(EnumSE::SE073_PLAYER_WOBBLE_GUARD_BREAK), times);
    Frames(10);
  }
}

}  // namespace
