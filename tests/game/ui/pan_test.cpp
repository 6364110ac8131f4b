#include "engine/learnt_names.h"
#include "game/core/data_asset_root.h"
#include "game/core/language.h"
#include "game/core/save/save_data.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/enum_se.h"
#include "game/names/item_name.h"
#include "game/names/text_id.h"
#include "game/paper/effect_plan.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/presenter/stage_root.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/status/voice.h"
#include "game/ui/ui_root.h"
#include "game/ui/windows/cooking_button.h"
#include "game/ui/windows/pull_sword_button.h"
#include "game/ui/windows/skillet_window.h"
#include "touch_ui.h"

using namespace game;

namespace {

using engine::Point;
using enum EnumSE;

/// A hero before his pan, in which a tomato lies.
class PanTest : public InterfaceTest {
 protected:
  auto& Pan() { return stage.Things.Skillet; }

  PanTest() {
    Load("111111");
    ItemData item;
    item.Load(ItemName::SKILLET, 1, 0, 0, 0, {}, {}, data);
    EXPECT_TRUE(Pan().Create(0, 0, item));
    item.Load(ItemName::TOMATO, 10, 0, 0, 0, {}, {}, data);
    Pan().InsertItem(item);
    Steps(60);
    key = WorldToInterface({Pan().Location.ViewX(), Pan().Location.ViewY()}) + Point{0, -19};
  }

  bool Heard(EnumSE sound) const { return std::ranges::count(se.Played, sound) > 0; }

  /// How the pan is seen; "" when it is not.
  static std::string_view Seen(const engine::Node& node) {
    const auto* const effect = dynamic_cast<const paper::Effect*>(&node);
    if (effect && effect->Plan().Name == "SkilletBody") return effect->Playing();
    std::string_view seen;
    for (const engine::Node* child = node.First(); child && seen.empty(); child = child->Next()) seen = Seen(*child);
    return seen;
  }

  engine::Listener shown = stage::MakeLogicReceiver(stage, stage::view::ViewRoot::Get());
  /// It says that his bag is full. In the interface it would lie over the keys.
  ui::Voice voice{screen.World, shared.SaveData.Scribe, ui, [] { return false; }};
  Point key;
};

TEST_F(PanTest, TheKeyIsHeldUntilTheDishIsReady) {
  Hold(key, 140);
  EXPECT_TRUE(Pan().IsFilled()) << "2.5 s";
  EXPECT_FALSE(Heard(SE070_COOKING_COMPLATE));
  Press(key);
  Steps(155);
  screen.Fingers.LoseAll();
  Steps(1);
  EXPECT_TRUE(Pan().IsFilled()) << "the system took the finger away";
  Hold(key, 155);
  EXPECT_TRUE(Heard(SE070_COOKING_COMPLATE));
  EXPECT_FALSE(Pan().IsFilled());
  ui.CookingButton.Follow();
  se.Played.clear();
  Hold(key, 155);
  EXPECT_FALSE(Heard(SE069_COOKING_HOLD)) << "nothing in it";
}

TEST_F(PanTest, ItsSheetMakesRoomForAFightADeathAndWhoeverStandsHigher) {
  ShowTextsIn(SystemLanguage::English);
  ui.SkilletWindow.Follow();
  const auto reads = [this] {
    Steps(30);
    for (const engine::Node* node = Find("Skillet (1)"); node; node = node->Parent()) {
      if (node->Alpha() <= 0) return false;
    }
    return true;
  };
  EXPECT_TRUE(reads());
  ASSERT_TRUE(world.Enemies.Summon(Enemy::SLIME_BLACK_DONTMOVE, 1, 0));
  EXPECT_FALSE(reads());
  world.Enemies.RemoveAll();
  EXPECT_TRUE(reads());
  playerGrid.Enter(0, -2, 1, true);
  EXPECT_FALSE(reads()) << "it hangs where he stands";
  playerGrid.Enter(0, 0, 1, true);
  EXPECT_TRUE(reads());
  world.Player.Warp.Start(Stage::LOBBY);
  EXPECT_FALSE(reads()) << "something falls into it as he leaves";
  world.Player.Warp.Reset();
  EXPECT_TRUE(reads());
  playerHP.Hurt(9999, {});
  EXPECT_FALSE(reads());
}

TEST_F(PanTest, WhatDoesNotFitIntoTheBagStaysInThePan) {
  auto& boxes = playerBag.ItemBox;
  const std::string full(data.TextOf(engine::Named<TextID>("MSG_BAG_FULL")));
  for (std::size_t i = 1; i < 6; ++i) boxes[i].ItemData.Load(ItemName::TOMATO, 10, 0, 0, 0, {}, {}, data);
  world.Player.StartGuard(GuardCategory::HOLD);
  Press(key);
  Steps(10);
  EXPECT_TRUE(Reads(full));
  EXPECT_TRUE(world.Player.Guard.IsGuarding()) << "the other thumb still holds it";
  Steps(145);
  Release(key);
  EXPECT_EQ(Pan().ContentData[0].ItemName(), ItemName::TOMATO) << "no dish falls to the ground";
  const auto take = [&] {
    for (const int after : {5, 60}) {  // in a hurry
      world.Input.Take(ActionKey::KEY_TAKE_ITEM_FROM_FLICK);
      Steps(after);
    }
    EXPECT_EQ(stage.DropItems.CountFree(), stage.DropItems.Length()) << "nothing lies on the ground";
    return playerBag.CountItems();
  };
  boxes[5].Remove();
  EXPECT_EQ(take(), 6) << "one place, and two things";
  EXPECT_FALSE(Pan().IsFilled());
  EXPECT_TRUE(Pan().Location.Exists());
  boxes[5].Remove();
  EXPECT_EQ(take(), 6);
  EXPECT_FALSE(Pan().Location.Exists());
}

TEST_F(PanTest, ItsLidLiesOnWhatIsInItWhateverHappensWhileItCooks) {
  auto& boxes = playerBag.ItemBox;
  const ItemData tomato = Pan().ContentData[0];
  Press(key);
  Steps(60);
  for (std::size_t i = 1; i < 6; ++i) boxes[i].ItemData = tomato;
  Steps(95);
  Release(key);
  EXPECT_TRUE(Pan().IsFilled());
  EXPECT_EQ(Seen(screen.World), "CLOSED") << "his bag has filled meanwhile";
  for (const auto& [room, left] : {std::pair<int, std::string_view>(1, "OPEN_ANIME"), {2, ""}}) {
    for (int i = 0; i < room; ++i) boxes[static_cast<std::size_t>(5 - i)].Remove();
    if (!Pan().IsFilled()) Pan().InsertItem(tomato);
    Press(key);
    Steps(60);
    world.Input.Take(ActionKey::KEY_TAKE_ITEM_FROM_FLICK);
    Steps(60);
    Release(key);
    EXPECT_EQ(Seen(screen.World), left) << "another finger has emptied it, or taken it away";
  }
}

TEST_F(PanTest, ASecondFingerOnTheKeySpoilsNothing) {
  Press(key, 1);
  Steps(100);
  Tap(key);
  Steps(50);
  Release(key, 1);
  EXPECT_FALSE(Pan().IsFilled());
}

TEST_F(PanTest, NoFingerShowsADeadHeroWhatToTake) {
  const std::string take = data.TextOf(TextID::BUTTON_TITLE_TAKE_SKILLET);
  ui.FingerGesture.Follow();
  EXPECT_TRUE(Reads(take));
  playerHP.Hurt(9999, HPCause::DAMAGE_DIRECT);
  ui.FingerGesture.Follow();
  EXPECT_FALSE(Reads(take));
}

TEST_F(PanTest, WhoeverIsPushedAwayCooksNoMore) {
  Press(key);
  playerGrid.Enter(1, 0, 1, true);
  Steps(200);
  Release(key);
  EXPECT_TRUE(Pan().IsFilled());
  EXPECT_FALSE(Heard(SE070_COOKING_COMPLATE));
}

TEST_F(PanTest, TheWindowIsSeenFromNearby) {
  const std::string title = data.TextOf(TextID::TIP_TITLE_SKILLET);
  EXPECT_TRUE(Reads(title + " (1)"));
  playerGrid.Enter(4, 0, 1, true);
  EXPECT_TRUE(Reads(title + " (1)"));
  playerGrid.Enter(5, 0, 1, true);
  EXPECT_FALSE(Reads(title + " (1)"));
}

/// Any step or the bag ends the hold, and so does a finger that leaves it a moment too early.
TEST_F(PanTest, TheSwordInTheAshWantsToBeHeldInOneGo) {
  Pan().RemoveSkillet();
  stage.Things.AshSwordGate.Location = {.X = 0, .Y = 0, .FieldIndex = 1};
  ui.PullSwordButton.OnStep();
  const Point sword{-18, 20};
  const auto says = [this](std::string_view text) { return data.TextOf(engine::Named<TextID>(text)); };
  EXPECT_TRUE(Reads(says("MSG_HOLD_SWORD")));
  auto& journey = playerRequests.Stage;
  Press(sword);
  Steps(600);
  ui.PullSwordButton.OnStep();
  Steps(100);
  Release(sword);
  EXPECT_FALSE(journey.IsActive);
  EXPECT_TRUE(Reads(says("MSG_HOLD_ON"))) << "he let go too early";
  for (int i = 0; i < 2; ++i) {
    Press(sword);
    Steps(645);  // not quite 10.8 s
    Release(sword);
    EXPECT_FALSE(journey.IsActive);
  }
  const auto& music = shared.Sound.BGM;
  Press(sword);
  Steps(60);
  EXPECT_TRUE(music.IsPlaying());
  playerBag.Open();
  Steps(60);
  EXPECT_FALSE(music.IsPlaying()) << "he no longer pulls";
  Release(sword);
  playerBag.Close();
  Steps(60);
  Press(sword);
  Steps(649);
  Release(sword);
  EXPECT_TRUE(journey.IsActive);
}

}  // namespace
