#include "engine/application.h"
#include "engine/learnt_names.h"
#include "game/core/bullet.h"
#include "game/names/combat.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/text_id.h"
#include "game/player/items/item_box.h"
#include "game/player/items/item_collection.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/left_things.h"
#include "game/stage/logic/msg_board.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/warp_memory.h"
#include "game/ui/status/hp.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/windows/back_key.h"
#include "game/ui/windows/chest_window.h"
#include "game/ui/windows/delete_save_data.h"
#include "game/ui/windows/drag_frame.h"
#include "game/ui/windows/fountain_window.h"
#include "game/ui/windows/item_collection_detail.h"
#include "game/ui/windows/item_collection_menu.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/opening.h"
#include "game/ui/windows/opening_logo.h"
#include "game/ui/windows/option_window.h"
#include "game/ui/windows/skillet_window.h"
#include "game/ui/windows/start_failure.h"
#include "game/ui/windows/tip_window.h"
#include "tests/game/game_test.h"
#include "tests/play/sight.h"

using namespace game;

namespace {

using enum FlowState;

/// What a finger can do in the windows of the running game.
class WindowTest : public GameTest {
 protected:
  static float Top() { return ui::LayoutHeight() / 2; }

  void Hold(engine::Point place, float seconds) {
    session.Press(place);
    session.Steps(engine::Nearest(seconds * 60));
    session.Release(place);
    session.Steps(2);
  }

  static int Numbers(const engine::Node& node) {
    int count = node.Shown() && dynamic_cast<const ui::Digits*>(&node) ? 1 : 0;
    for (const engine::Node* child = node.First(); child; child = child->Next()) count += Numbers(*child);
    return count;
  }

  static bool Says(const engine::Node& node, std::string_view text) {
    const auto* const label = dynamic_cast<const engine::Label*>(&node);
    if (label && label->Shown() && label->Text() == text) return true;
    for (const engine::Node* child = node.First(); child; child = child->Next()) {
      if (Says(*child, text)) return true;
    }
    return false;
  }

  void OpenOptions() {
    session.Tap({70, Top() - 9});
    session.Steps(20);
    ASSERT_TRUE(root->UI.OptionWindow.IsOpen());
  }
};

constexpr engine::Point kMusic{-32.5f, 90}, kHalfASlider{28, 0}, kReset{-26, 43}, kErase{-64, 43}, kCollection{26, 43};

TEST_F(WindowTest, TheNameIsTappedInAndTheCarrotHeld) {
  Start(Stage::INTRODUCTION);
  session.Steps(30);  // until it is light
  for (int letter = 0; letter < 8; ++letter) {
    EXPECT_FALSE(root->UI.OpeningLogo.IsCompleted());
    session.Tap({0, 0});
  }
  EXPECT_TRUE(root->UI.OpeningLogo.IsCompleted());
  session.Steps(60 * 5);
  constexpr engine::Point kCarrot{0, -36};
  for (const int finger : {0, 1}) session.Press(kCarrot, finger);
  session.Steps(60 * 3);
  for (const int finger : {1, 0}) session.Release(kCarrot, finger);
  session.Steps(2);
  EXPECT_FALSE(root->UI.Opening.IsCompleted()) << "two fingers that waited for it pull no faster";
  Hold(kCarrot, 4.8f);
  EXPECT_FALSE(root->UI.Opening.IsCompleted()) << "too early";
  session.Press(kCarrot);
  session.Steps(300);
  session.Screen.Fingers.LoseAll();
  session.Steps(2);
  EXPECT_FALSE(root->UI.Opening.IsCompleted()) << "the system took the finger away";
  Hold(kCarrot, 4.9f);
  EXPECT_TRUE(root->UI.Opening.IsCompleted());
  session.Steps(60);
  session.Tap(See("OptionToggle", "UI_PushButton").value());
  EXPECT_FALSE(root->UI.OptionWindow.IsOpen()) << "behind the dark";
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
}

TEST_F(WindowTest, WhoeverHesitatesSeesWhatATapDoes) {
  const auto isShown = [this] {
    session.Steps(120);
    return See("TapHint", "Words").has_value();
  };
  Start(Stage::INTRODUCTION);
  SkipOpening();
  EXPECT_TRUE(isShown());
  session.Tap({-40, -80});
  EXPECT_TRUE(isShown()) << "he has only stepped back";

  Start(Stage::ASH_DRIFT_04);
  EXPECT_FALSE(isShown());
  Player().Grid.Enter(5, 1, 0, true);
  EXPECT_FALSE(isShown()) << "he may know it by now";
  session.Steps(120);
  EXPECT_TRUE(isShown()) << "before a chain";
  Player().Grid.Enter(22, 6, 0, true);
  EXPECT_FALSE(isShown()) << "before a door that opens to a hammer alone";
}

TEST_F(WindowTest, OptionsWorkAtOnceAndAreKeptWhenHeWalksAway) {
  Start(Stage::LOBBY);
  const auto& volume = root->Shared.Sound.MasterVolume;
  session.Press({70, Top() - 9});
  session.Steps(2);
  session.Screen.Fingers.LoseAll();
  session.Steps(20);
  EXPECT_FALSE(root->UI.OptionWindow.IsOpen()) << "the system took the finger away";
  const int x = Player().Grid.X();
  session.Press({40, -80});
  session.Steps(2);
  session.Screen.Fingers.LoseAll();
  session.Steps(60);
  EXPECT_EQ(Player().Grid.X(), x);
  OpenOptions();
  session.Press(kMusic);
  session.Move(kMusic - kHalfASlider);
  session.Steps(1);
  EXPECT_NEAR(volume.BGM(), 0, 0.001f);
  session.Release(kMusic - kHalfASlider);
  session.Tap({20, -100});  // beside the handles of the pad
  session.Steps(60);
  EXPECT_FALSE(root->UI.OptionWindow.IsOpen());
  EXPECT_EQ(Saved().SoundVolume_BGM, 0);

  OpenOptions();
  session.Tap(kReset);
  EXPECT_EQ(volume.BGM(), 0.75f);
  EXPECT_EQ(Saved().SoundVolume_BGM, 0) << "kept only when the window closes";
}

TEST_F(WindowTest, OnlyALongHoldErasesTheGame) {
  Start(Stage::LOBBY);
  constexpr engine::Point kYes{-34, -64};
  OpenOptions();
  session.Tap(kErase);
  session.Steps(2);
  ASSERT_TRUE(root->UI.DeleteSaveData.IsOpen());
  Hold(kYes, 4.9f);
  session.Press(kYes);
  session.Steps(310);
  session.Screen.Fingers.LoseAll();
  session.Steps(2);
  EXPECT_EQ(StageSaved(), Stage::LOBBY);
  EXPECT_FALSE(engine::QuitAsked()) << "too short, or the system took the finger away";

  auto& save = root->Shared.SaveData;
  Player().Inventory.ItemBox[1].ItemData.Load(ItemName::APPLE, 1, 0, 0, 0, {}, {}, Player().Data);
  Player().Inventory.InHand().ItemData = Logic().NewItem(ItemName::CLAYMORE, 0, 0, {Gift::VOID_MASK});
  Player().ItemCollection.OnGainItem(Player().Inventory.InHand().ItemData);
  session.Steps(1);
  EXPECT_TRUE(root->Voice.IsVeteran());
  save.Save();
  const auto collection = save.ItemCollection.CacheData();
  const std::filesystem::path obstacles[] = {session.Files() / "SavePoint_0.new", session.Files() / "SavePoint_1.new"};
  for (const auto& obstacle : obstacles) std::filesystem::create_directory(obstacle);
  Hold(kYes, 5.1f);
  EXPECT_FALSE(engine::QuitAsked()) << "it cannot be written";
  EXPECT_TRUE(root->UI.DeleteSaveData.IsOpen());
  EXPECT_EQ(StageSaved(), Stage::LOBBY);
  EXPECT_EQ(save.Inventory.CacheData(1).ItemName, ItemName::APPLE) << "with this he gets up after a death";

  for (const auto& obstacle : obstacles) std::filesystem::remove(obstacle);
  Hold(kYes, 5.1f);
  EXPECT_TRUE(engine::QuitAsked());
  save.Save();  // a save point in the same step
  Restart();
  EXPECT_EQ(StageSaved(), Stage::INTRODUCTION);
  EXPECT_EQ(root->Shared.SaveData.ItemCollection.CacheData(), collection);
  EXPECT_NE(collection, decltype(collection){});
  EXPECT_FALSE(root->Voice.IsVeteran()) << "the next player may be another one";
}

TEST_F(WindowTest, TheGaugesSpringBackWithTheirHandle) {
  Start(Stage::LOBBY);
  OpenOptions();
  const auto heart = [] { return See("HP", engine::Point{}).value().x; };
  const auto handle = [] { return See("Button_DragCockpict", "Face").value(); };
  const float before = heart();
  const engine::Point from = handle(), to = from + engine::Point{79, 0};
  session.Press(from);
  session.Move(to);
  session.Steps(1);
  EXPECT_EQ(heart(), before + 79);
  session.Release(to);
  session.Steps(1);
  root->UI.OptionWindow.Close();  // while they spring back
  session.Steps(10);
  OpenOptions();
  EXPECT_EQ(root->UI.CockpitFrame.Place().x, 75);
  EXPECT_EQ(heart(), before + 75);
  EXPECT_LE(handle().x, 75) << "it can still be seized";
  session.Press(handle());
  session.Move(handle() - engine::Point{5, 0});
  session.Steps(1);
  EXPECT_EQ(heart(), before + 70) << "and goes on from there";
}

TEST_F(WindowTest, NothingBehindTheCollectionCanBeTouched) {
  Start(Stage::LOBBY);
  OpenOptions();
  session.Tap(kCollection);
  ASSERT_TRUE(root->UI.ItemCollectionMenu.IsOpen());
  session.Tap(kErase);
  EXPECT_FALSE(root->UI.DeleteSaveData.IsOpen());
  session.Tap({70, Top() - 9});
  EXPECT_FALSE(root->UI.OptionWindow.IsOpen());
  EXPECT_FALSE(root->UI.ItemCollectionMenu.IsOpen());
}

TEST_F(WindowTest, OnlyWhatHeHasFoundIsExplainedInTheCollection) {
  Start(Stage::LOBBY);
  const auto isExplained = [this] {
    OpenOptions();
    session.Tap(kCollection);
    for (int place = 0; const auto icon = See("ItemCollectionMenu", "ItemIcon", place); ++place) session.Tap(*icon);
    const bool is = root->UI.ItemCollectionDetail.IsShown();
    root->UI.OptionWindow.Close();
    return is;
  };
  EXPECT_FALSE(isExplained());
  Player().ItemCollection.OnGainItem(Logic().NewItem(ItemName::CLAYMORE));
  EXPECT_TRUE(isExplained());
}

TEST_F(WindowTest, WhoeverIsPulledAwayOrStruckReadsNoFurther) {
  Start(Stage::FOREST_02);
  session.Screen.PressBack();
  session.Steps(2);
  ASSERT_TRUE(root->UI.BackKey.IsOpen());
  Player().TakeHit({.Damage = {.DamageValue = 3}});
  EXPECT_FALSE(root->UI.BackKey.IsOpen()) << "no finger reaches the pads through it";
  const std::function<void()> kEnds[] = {[&] { Player().Grid.StepPulled(0.134f); },
                                         [&] { Player().TakeHit({.Damage = {.DamageValue = 3}}); },
                                         [&] { Player().HP.Hurt(9999, HPCause::DAMAGE_DOT_POISON); }};
  for (const auto& end : kEnds) {
    OpenOptions();
    session.Tap(kCollection);
    ASSERT_TRUE(root->UI.ItemCollectionMenu.IsOpen());
    end();
    session.Steps(60);
    EXPECT_FALSE(root->UI.ItemCollectionMenu.IsOpen());
    EXPECT_FALSE(root->UI.OptionWindow.IsOpen());
  }
}

TEST_F(WindowTest, TheOptionsLieBeforeTheQuestionAfterADeath) {
  Start(Stage::FOREST_02);
  Die();
  session.Steps(60);
  OpenOptions();
  constexpr engine::Point kFlick{-32.5f, 73}, kLanguage{64, 43}, kGetUp{39, -28};
  session.Press(kFlick);
  session.Move(kFlick + kHalfASlider);
  session.Steps(1);
  session.Release(kFlick + kHalfASlider);
  session.Steps(1);
  EXPECT_TRUE(Says(session.Screen.Interface, "100 (DULL)"));
  root->UI.OptionWindow.Close();
  OpenOptions();
  EXPECT_TRUE(Says(session.Screen.Interface, "100 (DULL)"));

  session.Tap(kLanguage);
  session.Tap(kGetUp);  // there "English" lies over it
  session.Steps(30);
  EXPECT_EQ(root->Flow.State(), RESPAWN_SELECT);
  EXPECT_EQ(ChosenLanguage(), SystemLanguage::English);
}

TEST_F(WindowTest, WhatHeHasMovedLiesThereAgainAfterAStartInAWideWindow) {
  Start(Stage::LOBBY);
  OpenOptions();
  Player().Inventory.Open();
  Player().Inventory.Close();
  const engine::Point grip = See("Button_Bag", "DragWindow").value(), moved = grip + engine::Point{-20, 100};
  session.Press(grip);
  session.Move(moved);
  session.Steps(1);
  session.Release(moved);
  session.Steps(10);
  root->UI.OptionWindow.Close();
  session.Steps(1);
  const engine::Point chosen = See("Button_Bag", "Face").value(), tall = session.Screen.Size();
  for (const engine::Point size : {engine::Point{960, 640}, tall}) {
    root.reset();
    session.Screen.Resize(size, {0, 0, size.x, size.y});
    Restart();
    ASSERT_GE(StepsTo(WAIT_FIELD), 0);
    EXPECT_EQ(See("Button_Bag", "Face").value().y == chosen.y, size.y == tall.y);
    root->Shared.SaveData.Save();
  }
  EXPECT_EQ(See("Button_Bag", "Face").value().x, chosen.x);
}

TEST_F(WindowTest, TheBackKeyIsAnsweredAlsoOnTheTitle) {
  Start(Stage::INTRODUCTION);
  session.Screen.PressBack();
  session.Steps(2);
  ASSERT_TRUE(root->UI.BackKey.IsOpen());
  session.Tap({34, -60});
  EXPECT_FALSE(root->UI.BackKey.IsOpen());
}

TEST_F(WindowTest, TheBackKeyClosesWhatIsOpen) {
  Start(Stage::LOBBY);
  const auto back = [this] {
    session.Screen.PressBack();
    session.Steps(2);
  };
  OpenOptions();
  session.Tap(kCollection);
  back();
  EXPECT_FALSE(root->UI.ItemCollectionMenu.IsOpen());
  EXPECT_TRUE(root->UI.OptionWindow.IsOpen());
  back();
  EXPECT_FALSE(root->UI.OptionWindow.IsOpen());
  Player().Inventory.Open();
  back();
  EXPECT_FALSE(Player().Inventory.IsOpen());
  EXPECT_FALSE(root->UI.BackKey.IsOpen());
  back();
  EXPECT_TRUE(root->UI.BackKey.IsOpen());
  back();
  EXPECT_FALSE(root->UI.BackKey.IsOpen()) << "he stays";
}

TEST_F(WindowTest, WhatLiesThereIsOfferedAsLongAsItCanBeTaken) {
  Start(Stage::LOBBY);
  const auto drop = [this](ItemName item) {
    const auto& grid = Player().Grid;
    Logic().LeaveDropItem({.X = grid.X(), .Y = grid.Y(), .FlyTime = 0.36f, .ItemData = Logic().NewItem(item)},
                          grid.FieldIndex());
    session.Steps(90);
  };
  const auto isNamed = [] { return See("Button_TakeDropItem", "StringLine").has_value(); };
  const auto isOffered = [] { return See("FingerGesture", "Finger").has_value(); };
  const auto flickUp = [this] {
    root->World.Actors.Input.Take(ActionKey::KEY_TAKE_ITEM_FROM_FLICK);
    session.Steps(90);
  };
  drop(ItemName::COCONUT);
  EXPECT_TRUE(isNamed() && isOffered());
  Logic().DropItems.RemoveAll();
  session.Steps(1);
  EXPECT_FALSE(isNamed() || isOffered());

  auto& boxes = Player().Inventory.ItemBox;
  for (auto& box : boxes) {
    if (box.IsUnlocked && box.IsEmpty()) box.ItemData.Load(ItemName::APPLE, 1, 0, 0, 0, {}, {}, Player().Data);
  }
  drop(ItemName::BREAD);
  EXPECT_TRUE(isNamed());
  EXPECT_FALSE(isOffered()) << "the bag is full";
  const auto isRefused = [this] { return root->UI.MessageBox.Tells(engine::Named<TextID>("MSG_BAG_FULL")); };
  EXPECT_FALSE(See("FingerGesture", "BackWindow") || isRefused()) << "he has not asked for it";
  flickUp();
  EXPECT_TRUE(isNamed()) << "he lets it lie";
  EXPECT_TRUE(isRefused());
  boxes[3].Remove();
  session.Steps(2);
  EXPECT_TRUE(isOffered());
  flickUp();
  EXPECT_FALSE(isNamed() || isOffered());
}

TEST_F(WindowTest, WhatLiesWhereHeArrivesIsOfferedBeforeHisFirstStep) {
  Start(Stage::CASTLE_08);
  for (const FlowState way : {WARP, INITIALIZE}) {
    Logic().LeftThings.Load({{Logic().NewItem(ItemName::COCONUT), Stage::LOBBY}});
    if (way == WARP) {
      Player().Warp.Start(Stage::LOBBY);
    } else {
      root->Shared.SaveData.Save();
      Restart();
    }
    ASSERT_GE(StepsThrough(way), 0);
    session.Steps(30);
    EXPECT_TRUE(See("Button_TakeDropItem", "StringLine")) << engine::NameOf(way);
    EXPECT_TRUE(See("FingerGesture", "Finger")) << engine::NameOf(way);
    Logic().DropItems.RemoveAll();
  }
}

/// Else they would slide over his heart as the camera rises.
TEST_F(WindowTest, WhoeverIsCarriedAwayLeavesTheWindowsOfThePlace) {
  enum Window { CHEST, PAN, FOUNTAIN };
  for (const Window window : {CHEST, PAN, FOUNTAIN}) {
    Start(Stage::LOBBY);
    auto& things = Logic().Things;
    const auto& place = window == CHEST ? things.Chest.Location
                        : window == PAN ? things.Monument.Location
                                        : things.Fountain.Location;
    if (window == PAN) things.Skillet.Create(place.X + 1, place.Y, Logic().NewItem(ItemName::SKILLET));
    Player().Grid.Enter(place.X, place.Y, place.FieldIndex, true);
    session.Steps(60);
    const auto isSeen = [this] {
      const auto& ui = root->UI;
      return ui.ChestWindow.IsShown() || ui.SkilletWindow.IsShown() || ui.FountainWindow.IsShown();
    };
    ASSERT_TRUE(isSeen());
    if (window == FOUNTAIN) {
      Die();
      Player().FlowRequests.Retry.ChooseLobby();
    } else {
      Player().Warp.Start(Stage::FOREST_06);
    }
    ASSERT_GE(StepsTo(window == FOUNTAIN ? DEAD_RECALL_TO_LOBBY : WARP), 0);
    session.Steps(10);
    EXPECT_FALSE(isSeen()) << window;
  }
}

TEST_F(WindowTest, InTheDarkNothingIsTouched) {
  Start(Stage::LOBBY);
  OpenOptions();
  root->UI.Fade.Play(0, 1, 1);
  session.Steps(2);
  session.Tap(kErase);
  EXPECT_FALSE(root->UI.DeleteSaveData.IsOpen());
  root->UI.Fade.Hide();
  session.Tap(kErase);
  EXPECT_TRUE(root->UI.DeleteSaveData.IsOpen());
}

TEST(StartFailureTest, APlayerReadsWhyThereIsNoGameAndEndsItWithATap) {
  RealKit();
  engine::Session session;
  const ui::StartFailure failure(RealData(), TextID::SAVE_UNREADABLE);
  session.Steps(1);
  EXPECT_TRUE(See("StartFailure", "Text_MSG"));
  EXPECT_FALSE(engine::QuitAsked());
  session.Tap({});
  EXPECT_TRUE(engine::QuitAsked());
}

TEST_F(WindowTest, AfterADeathTheFirstButtonCounts) {
  Start(Stage::FOREST_02);
  constexpr engine::Point kGetUp{39, -28}, kToTheNest{-39, -28};
  const auto die = [&] {
    Die();
    session.Steps(60 * 4);
  };
  die();
  session.Tap(kGetUp);
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
  EXPECT_EQ(StageNow(), Stage::FOREST_02);

  die();  // a finger still rests on one button while another one chooses the other
  session.Press(kGetUp, 1);
  session.Tap(kToTheNest);
  session.Steps(30);
  session.Release(kGetUp, 1);
  session.Steps(2);
  EXPECT_FALSE(Player().FlowRequests.Retry.Here);
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
  EXPECT_EQ(StageNow(), Stage::LOBBY);
}

TEST_F(WindowTest, TheNextStageShowsHisHeartAgain) {
  Start(Stage::LOBBY);
  const int numbers = Numbers(session.Screen.Interface);
  root->UI.HP.Visible(false);
  EXPECT_EQ(Numbers(session.Screen.Interface), numbers - 1);
  Logic().Load(Stage::LOBBY);
  EXPECT_EQ(Numbers(session.Screen.Interface), numbers);
}

TEST_F(WindowTest, AKeepersGaugeDoesNotFollowHimHome) {
  Start(Stage::CASTLE_16);
  root->UI.KeeperGuardBar.FollowGuard(1, 1, 0.16f);
  session.Steps(120);
  Hold({66, 19}, 0.67f);
  session.Steps(10);
  constexpr engine::Point kHome{-13, -87};
  Hold(kHome, 2.4f);
  EXPECT_FALSE(Player().Warp.IsWarping) << "too early";
  Hold(kHome, 2.5f);
  ASSERT_GE(StepsThrough(WARP), 0);
  EXPECT_EQ(StageNow(), Stage::LOBBY);
  EXPECT_FALSE(root->UI.KeeperGuardBar.IsOpen());
}

TEST_F(WindowTest, WhoIsHeldIsToldWhyHeCantGoHome) {
  Start(Stage::CASTLE_01);
  Hold({66, 19}, 0.67f);
  session.Steps(10);
  Player().Debuff.Gather(0, 0, 999, 0);
  Hold({-13, -87}, 2.5f);
  EXPECT_TRUE(root->UI.MessageBox.Tells(engine::Named<TextID>("MSG_PASSES_TOLD")));
  EXPECT_FALSE(Player().Warp.IsWarping);
}

TEST_F(WindowTest, WhatHeHasReadComesNoMoreByItselfWheneverHeGoesOn) {
  const auto comesAtTheEdge = [this] {
    const auto& edge = *Logic().Ground.CellAt(5, 0);
    Player().Grid.Enter(edge.X, edge.Y, edge.FieldIndex, true);
    for (int step = 0; step < 10 * 60; ++step) {
      session.Steps(1);
      if (root->UI.MessageBox.Tells(engine::Named<TextID>("MSG_STEP_TOLD"))) return true;
    }
    return false;
  };
  Start(Stage::LOBBY);
  for (const float seconds : {1.f, 4.4f}) {
    EXPECT_TRUE(comesAtTheEdge()) << "nobody reads two lines in a second";
    session.Steps(engine::Nearest(seconds * 60));
    root->UI.MessageBox.Show(engine::Named<TextID>("MSG_BAG_FULL"));  // takes the place of what he reads
    session.Steps(14 * 60);
    EXPECT_FALSE(root->UI.MessageBox.IsShown()) << "it has only just been there";
    EXPECT_TRUE(root->Shared.SaveData.Save());
    Restart();
    ASSERT_GE(StepsTo(FlowState::WAIT_FIELD), 0);
  }
  EXPECT_FALSE(comesAtTheEdge());
}

TEST_F(WindowTest, TheFirstFoodOfAshComesWithAWarning) {
  Start(Stage::LOBBY);
  auto& box = Player().Inventory.ItemBox[2].ItemData;
  box.Load(ItemName::ASH_NINJIN, 1, 0, 0, 0, {}, {Gift::ASH}, RealData());
  session.Steps(60);
  EXPECT_TRUE(root->UI.MessageBox.Tells(TextID::TIP_CONTENT_USAGI_LINK));
}

TEST_F(WindowTest, WhatStandsThereTellsWhatItIs) {
  const auto tap = [this](engine::Point thing) {
    session.Tap(WorldToInterface(thing));
    session.Steps(10);
  };
  Start(Stage::LOBBY);
  const auto& monument = Logic().Things.Monument.Location;
  const engine::Point stone{monument.ViewX() + 20, monument.ViewY() + 12};
  tap(stone + engine::Point{0, 40});
  EXPECT_TRUE(root->UI.MessageBox.Tells(engine::Named<TextID>("MSG_NEST_TOLD"))) << "what is only painted";
  tap(stone);
  EXPECT_TRUE(root->UI.MessageBox.Tells(engine::Named<TextID>("MSG_STONE_TOLD")));
  const auto& board = Logic().Things.MsgBoard.A.Location;
  Player().Grid.Enter(board.X - 1, board.Y, 0, true);
  session.Steps(200);
  EXPECT_FALSE(root->UI.TipWindow.IsOpen());
  tap({board.ViewX(), board.ViewY() + 12});
  EXPECT_TRUE(root->UI.TipWindow.IsOpen()) << "read from afar";

  Start(Stage::ASH_DRIFT_05);
  root->UI.KeepersGauges.Open();
  root->UI.KeeperChain.Show(3);
  session.Steps(10);
  EXPECT_FALSE(root->UI.MessageBox.IsShown());
  session.Tap(See("BossAshDriftChain", "CHAIN_CONTENT", 1).value());
  session.Steps(10);
  EXPECT_TRUE(root->UI.MessageBox.IsShown());
}

TEST_F(WindowTest, AStepThatCameTooEarlyDoesNotShutTheBag) {
  Start(Stage::ASH_DRIFT_01);
  constexpr engine::Point kStepBack{-45, -90};
  const int x = Player().Grid.X() + 2, y = Player().Grid.Y();
  for (const int between : {4, 8, 12, 16, 20}) {
    Player().Grid.Enter(x, y, 0, true);
    session.Steps(60);
    for (int tap = 0; tap < 2; ++tap) {
      session.Press(kStepBack);
      session.Steps(3);
      session.Release(kStepBack);
      session.Steps(between);
    }
    const engine::Point bag = See("Button_Bag", "Face").value();
    Hold(bag, 1.5f);
    EXPECT_TRUE(Player().Inventory.IsOpen()) << between;
    session.Tap(bag);
    session.Steps(30);
  }
}

TEST_F(WindowTest, AThumbThatWasDownBeforeDoesNotShutTheBag) {
  Start(Stage::ASH_DRIFT_01);
  for (const engine::Point pad : {engine::Point{-45, -90}, {45, -90}}) {
    session.Steps(60);
    const engine::Point bag = See("Button_Bag", "Face").value();
    session.Press(pad, 1);
    session.Steps(2);
    session.Press(bag);
    session.Steps(4);
    session.Release(pad, 1);
    session.Steps(90);
    session.Release(bag);
    session.Steps(2);
    EXPECT_TRUE(Player().Inventory.IsOpen()) << pad.x;
    session.Tap(bag);
  }
}

TEST_F(WindowTest, ATapOnARoadTravels) {
  Start(Stage::LOBBY);
  auto& things = Logic().Things;
  for (const Stage known : {Stage::LOBBY, Stage::FOREST_06}) things.WarpMemory.Find(known)->Remembered = true;
  const auto& monument = things.Monument.Location;
  Player().Grid.Enter(monument.X, monument.Y, Logic().Ground.CellAt(monument.X, monument.Y)->FieldIndex, true);
  session.Steps(70);
  session.Tap({-38.5f, Top() - 25});  // where he has never been
  session.Steps(10);
  EXPECT_EQ(root->Flow.State(), WAIT_FIELD);
  session.Tap({-54, Top() - 25});
  ASSERT_GE(StepsThrough(WARP), 0);
  EXPECT_EQ(StageNow(), Stage::FOREST_06);
}

TEST_F(WindowTest, WhatLiesBesideHimFliesToHimWhenItsNameIsTapped) {
  Start(Stage::LOBBY);
  const auto& grid = Player().Grid;
  Logic().LeaveDropItem({.X = grid.X() + 1, .Y = grid.Y(), .ItemData = Logic().NewItem(ItemName::APPLE)},
                        grid.FieldIndex());
  session.Steps(120);
  const auto lies = [&] {
    return std::ranges::any_of(Logic().DropItems, [](const auto& item) { return item.CanBeTaken(); });
  };
  ASSERT_TRUE(lies());
  const engine::Point place = WorldToInterface({grid.ViewX() + kColumnWidth, grid.ViewY()});
  session.Tap(place + engine::Point{0, -6});
  session.Steps(2);
  EXPECT_FALSE(lies());
}

}  // namespace
