// What shares the screen makes room, on the shortest screen as on the tallest.

#include "engine/learnt_names.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/threat.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/msg_board.h"
#include "game/names/text_id.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/status/ability_name.h"
#include "game/ui/status/map.h"
#include "game/ui/widgets/slider.h"
#include "game/ui/windows/item_detail_window.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/shoot_item_to_bag.h"
#include "game/ui/windows/tip_window.h"
#include "tests/assets.h"
#include "tests/play/scenes.h"

using namespace game;

namespace {

using engine::Box;
using ui::Paper;
using ui::Slider;
using ui::View;

class RoomTest : public testing::TestWithParam<engine::Point> {
 protected:
  void Show(std::string_view name, int kind) {
    const Scene& scene = *std::ranges::find(Scenes(), name, &Scene::Name);
    hand.emplace(session, RealData(), scene.Stages[static_cast<std::size_t>(kind)], SystemLanguage::German);
    scene.Show(*hand, kind);
  }

  std::vector<const View*> Views(std::string_view feature) const {
    std::vector<const View*> views;
    Collect(session.Screen.Interface, feature, views);
    return views;
  }
  static void Collect(const engine::Node& layer, std::string_view feature, std::vector<const View*>& views) {
    for (const engine::Node* node = layer.First(); node; node = node->Next()) {
      const auto* const view = dynamic_cast<const View*>(node);
      if (view && view->Shown() && view->Design.Name == feature) views.push_back(view);
      Collect(*node, feature, views);
    }
  }

  enemy::EnemyLogic& Foe(std::string_view name) {
    for (auto& foe : hand->World.Enemies.All) {
      if (engine::NameOf(foe.Logic.ID()).starts_with(name)) return foe.Logic;
    }
    throw std::runtime_error(std::string(name) + " is not here");
  }

  static Box Around(const View* view, std::string_view part, int index = 0) {
    const auto& sheet = view->Get<Paper>(part, index);
    return sheet.WorldMatrix() * Box::Around({}, sheet.Size());
  }

  engine::Session session{GetParam()};
  paper::Kit& kit = RealKit();
  std::optional<Stagehand> hand;
};

TEST_P(RoomTest, TheNamesOfAHeapLieApartAndEachHasItsTurn) {
  Show("take", 2);
  const auto lying = [&] {
    return std::ranges::count_if(hand->Stage.DropItems, [](const auto& item) { return item.CanBeTaken(); });
  };
  const auto heap = lying();
  ASSERT_GE(heap, 14);
  for (int taken = 1; taken <= 14; ++taken) {
    std::vector<Box> names;
    for (const View* view : Views("Button_TakeDropItem")) {
      const Box name = Around(view, "ButtonWindow");
      for (const Box& other : names) EXPECT_FALSE(name.Meets(other));
      names.push_back(name);
    }
    ASSERT_FALSE(names.empty());
    session.Tap(names.back().Middle());
    ASSERT_EQ(lying(), heap - taken);
    for (auto& item : hand->Stage.DropItems) {
      if (item.Exists() && item.IsFlying()) item.Remove();  // his bag would be full
    }
  }
}

TEST_P(RoomTest, TheOptionsButtonLiesOnNoWindow) {
  const auto button = [&] { return Around(Views("OptionToggle").at(0), "UI_PushButton"); };
  Show("bank", 0);
  for (const char* part : {"Tab", "ItemBankWindow"})
    EXPECT_FALSE(button().Meets(Around(Views("Button_ItemBank").at(0), part))) << part;
  Show("collection", 1);
  EXPECT_FALSE(button().Meets(Around(Views("ItemCollectionDetail").at(0), "UI_Image")));
}

TEST_P(RoomTest, EachSliderAnswersOnItsKnobAndNoneOnAName) {
  Show("options", 0);
  const View& options = *Views("OptionWindow").at(0);
  constexpr int kSliders = 5;
  const auto values = [&] {
    std::vector<float> all;
    for (int i = 0; i < kSliders; ++i) all.push_back(options.Get<Slider>("Slider", i).Value());
    return all;
  };
  constexpr engine::Point kIntoTheWord{8, 0}, kAside{-20, 0};
  const auto before = values();
  for (int i = 0; i < kSliders; ++i) session.Tap(options.Get("TAG", i).WorldPlace() + kIntoTheWord);
  EXPECT_EQ(values(), before);
  for (int i = 0; i < kSliders; ++i) {
    auto wanted = values();
    const engine::Point knob = options.Get("Slider", i).First()->Next()->WorldPlace();
    session.Press(knob);
    session.Move(knob + kAside);
    session.Steps(1);
    session.Release(knob + kAside);
    const auto now = values();
    EXPECT_LT(now[i], wanted[i]) << i;
    wanted[i] = now[i];
    EXPECT_EQ(now, wanted) << i;
  }
}

TEST_P(RoomTest, ABlowIsNamedBelowTheBarsOfTheFoes) {
  Show("foes", 0);
  const engine::Node& fifth = Views("EnemyHP").at(0)->In("Zako", 4).Get("Bar");
  ASSERT_TRUE(fifth.Shown());
  hand->UI.AbilityName.ShowOfEnemy("Hieb");
  constexpr int kSecondOfTheFoes = 4;  // the scene shows one before
  constexpr float kHalfABar = 1.2f;
  EXPECT_LT(Around(Views("AbilityName").at(0), "MyVisualizeUI", kSecondOfTheFoes).top,
            fifth.WorldPlace().y - kHalfABar);
}

TEST_P(RoomTest, WhatIsCalledOutIsReadBelowABoard) {
  Show("board", 0);
  hand->UI.TipWindow.Show(MsgBoard::GUARD, hand->Player.Grid.X(), hand->Player.Grid.Y());
  hand->UI.AbilityName.ShowOfPlayer("No arrows");
  hand->Pass(0.1f);
  EXPECT_LT(Around(Views("AbilityName").at(0), "MyVisualizeUI").top, Views("TipMsg").at(0)->WorldPlace().y);
}

TEST_P(RoomTest, NamesOfThingsLeaveTheOtherWeaponsLifeToBeRead) {
  Show("take", 0);
  hand->Put(1, ItemName::LONG_BOW);
  hand->Player.Inventory.ItemBox[1].EquipState = EquipState::SUB;
  hand->UI.ExchangeButton.Follow();
  hand->Pass(0.1f);
  constexpr float kThreeDigits = 10;
  const engine::Node& life = Views("Button_ExchangeEquip").at(0)->Get("Life");
  ASSERT_TRUE(life.Shown());
  EXPECT_FALSE(hand->UI.MeaningAt(life.WorldPlace()).empty());
  const auto names = Views("Button_TakeDropItem");
  ASSERT_FALSE(names.empty());
  for (const View* name : names) EXPECT_GT(Around(name, "ButtonWindow").left, life.WorldPlace().x + kThreeDigits);
}

/// Wherever the player has moved the map.
TEST_P(RoomTest, TheMapIsNotReadThroughWhatLiesOverIt) {
  constexpr int kLesson = 9;
  const struct {
    const char* Scene;
    int Kind;
    const char *Feature, *Sheet;
  } kCovers[] = {{"roads", 0, "Button_WarpList", "Window"},
                 {"bank", 0, "Button_ItemBank", "ItemBankWindow"},
                 {"pan", 0, "SkilletWindow", "Window"},
                 {"guitar", 0, "GuitarWindow", "Window"},
                 {"board", kLesson, "TipMsg", "Head"}};
  for (const auto& [scene, kind, feature, sheet] : kCovers) {
    Show(scene, kind);
    hand->Pass(1);
    ASSERT_EQ(Views(feature).size(), 1u) << feature;
    const Box cover = Around(Views(feature)[0], sheet);
    const engine::Point place{cover.Middle().x, cover.bottom + 1.5f};
    constexpr float kCellsBelowTop = 22;
    hand->UI.Map.DragTo(place + engine::Point{0, kCellsBelowTop - ui::LayoutHeight() / 2});
    ASSERT_FALSE(hand->UI.Map.MeaningAt(place).empty()) << feature;
    session.Tap(place);
    EXPECT_FALSE(hand->UI.MessageBox.IsShown()) << feature;
  }
}

TEST_P(RoomTest, TheSignBesideAFoesNameTellsHisGiftAndNotTheMapAboveIt) {
  int told = 0;
  for (const auto& [scene, kind] : {std::pair("foes", 0), {"foes", 1}, {"keeper", 0}, {"keeper", 1}}) {
    Show(scene, kind);
    hand->Pass(1);
    const std::string map = hand->Data.TextOf(engine::Named<TextID>("MSG_MAP_TOLD"));
    for (int bar = 0; bar < 7; ++bar) {
      const auto& sign = Views("EnemyHP").at(0)->Get<engine::Node>("Icon", bar);
      if (!sign.Shown()) continue;
      ++told;
      const std::string meaning = hand->UI.MeaningAt(sign.WorldPlace());
      EXPECT_FALSE(meaning.empty());
      EXPECT_NE(meaning, map);
    }
  }
  EXPECT_GE(told, 3);
}

TEST_P(RoomTest, WhatIsTouchedTellsWhatItIs) {
  hand.emplace(session, RealData(), Stage::ASH_DRIFT_04, SystemLanguage::English);
  const auto tells = [&](engine::Point place, std::string_view text) {
    hand->UI.MessageBox.Close();
    session.Tap(place);
    const auto notices = Views("MessageBox");
    const std::string told = notices.empty() ? "" : notices[0]->Get<ui::Text>("UI_GlyphText").Label::Text();
    const std::string& meaning = hand->Data.TextOf(*engine::MemberOf<TextID>(text));
    EXPECT_TRUE(!meaning.empty() && told.ends_with(meaning)) << text << ": " << told;
  };
  const auto over = [](const auto& cell) { return WorldToInterface({cell.ViewX(), cell.ViewY() + 12}); };
  hand->Stand(22, 0);
  const auto& map = *Views("Map").at(0);
  constexpr engine::Point kArrow{-16, 18};
  for (const float down : {0.f, 50.f}) {
    tells(over(*hand->Stage.Ground.CellAt(21, 0)) + kArrow - engine::Point{0, down}, "MSG_STEP_TOLD");
  }
  tells(over(hand->Player.Grid), "MSG_HERO_TOLD");
  hand->Player.Debuff.Sleep.Gather(1000);
  tells(over(hand->Player.Grid), "MSG_HERO_TOLD");
  hand->Player.Debuff.End();
  tells(map.Get("StageNameTag").WorldPlace(), "MSG_LAND_TOLD");
  tells(map.Get("PlayerPoint").WorldPlace(), "MSG_HERE_TOLD");
  hand->Arm(ItemName::USAGI_SWORD_BUNNY);
  engine::TakeLog();
  for (const auto& [ring, text] : {std::pair("Command_HOLD", "MSG_GUARD_TOLD"), {"Command_FLICK", "MSG_PARRY_TOLD"}}) {
    hand->Pass(1);
    tells(Views("Command").at(0)->Get(ring).WorldPlace(), text);
  }
  const auto raiseOrLower = [&] {
    hand->World.Input.Take(ActionKey::FLICK_RIGHT);
    hand->Pass(2);
  };
  hand->Arm(ItemName::GREAT_SWORD);
  raiseOrLower();
  tells(player::PlayPads::Get().RIGHT.Place(), "MSG_FLICK_TOLD");
  raiseOrLower();
  EXPECT_EQ(engine::TakeLog().find("error"), std::string::npos);
  hand->Stand(22, 6);
  tells(over(Foe("BARRICADE_STONE_DOOR").Grid), "MSG_NEEDS_HAMMER");
  hand->OpenOptions();
  const auto& pad = player::PlayPads::Get().LEFT;
  tells(pad.Place(), "MSG_DRAG_TOLD");
  hand->OpenOptions();  // closes them
  hand->OpenBag();
  const engine::Point handle = Views("Button_Inventory").at(0)->Get("DragWindow").WorldPlace();
  tells(handle, "MSG_DRAG_TOLD");
  hand->UI.MessageBox.Close();
  session.Press(handle);
  session.Move(handle + engine::Point{-9, 9});
  session.Steps(1);
  session.Move(handle);
  session.Release(handle);
  EXPECT_FALSE(hand->UI.MessageBox.IsShown()) << "it was dragged";
}

TEST_P(RoomTest, ANoticeThatMakesRoomLiesOverNoOtherWords) {
  for (const auto& [text, paper] :
       {std::pair("It is read in a fight", "UI_Image"), {"It is read\nin a fight", "Tall"}}) {
    Show("foes", 0);  // he has just saved
    hand->UI.MessageBox.Show(text);
    hand->Pass(0.2f);
    const Box notice = Around(Views("MessageBox").at(0), paper);
    const auto isCovered = [&](const View& view, std::string_view part, int index = 0) {
      const auto& words = view.Get<ui::Text>(part, index);
      return words.Shown() && notice.Meets(words.WorldMatrix() * words.Ink());
    };
    EXPECT_FALSE(isCovered(*Views("OptionToggle").at(0), "TextSave")) << paper;
    for (int bar = 0; bar < 7; ++bar) EXPECT_FALSE(isCovered(*Views("EnemyHP").at(0), "EnemyName", bar)) << paper;
  }
}

TEST_P(RoomTest, EachLineOfANoticeLiesOnItsPaper) {
  hand.emplace(session, RealData(), Stage::FOREST_01, SystemLanguage::English);
  for (const auto& [text, paper] :
       {std::pair("A name", "UI_Image"), {"A name\nand a line", "Tall"}, {"A name\nand two\nlines", "Taller"}}) {
    hand->UI.MessageBox.Show(text);
    hand->Pass(0.5f);
    const View& notice = *Views("MessageBox").at(0);
    const auto& words = notice.Get<ui::Text>("UI_GlyphText");
    const Box ink = words.WorldMatrix() * words.Ink(), sheet = Around(&notice, paper);
    EXPECT_TRUE(notice.Get(paper).Shown());
    EXPECT_TRUE(sheet.Holds({ink.left, ink.top}) && sheet.Holds({ink.right, ink.bottom})) << text;
  }
}

TEST_P(RoomTest, TheWayHomeSaysThatHeIsThere) {
  Show("bag", 0);
  hand->UI.MessageBox.Close();
  session.Tap(Views("Button_Inventory").at(0)->Get("ButtonRecall").WorldPlace());
  EXPECT_TRUE(hand->UI.MessageBox.Tells(engine::Named<TextID>("MSG_AT_HOME_TOLD")));
}

TEST_P(RoomTest, ATreeTellsOfItsNotchAndABearerOfALogHasNone) {
  hand.emplace(session, RealData(), Stage::FOREST_07, SystemLanguage::English);
  const std::string notch = hand->Data.TextOf(engine::Named<TextID>("MSG_NOTCH_TOLD"));
  const std::string sees = hand->Data.TextOf(engine::Named<TextID>("MSG_SEEN_TOLD"));
  for (const auto& [name, told] :
       {std::pair("BARRICADE_TREE", "Tree\n" + notch), {"LOG_LV1_TYPE_WAIT", "Log\n" + sees}}) {
    const auto& grid = Foe(name).Grid;
    hand->Stand(grid.X() - 1, grid.Y());
    hand->UI.MessageBox.Close();
    session.Tap(WorldToInterface({grid.ViewX(), grid.ViewY() + 12}));
    const auto notices = Views("MessageBox");
    ASSERT_EQ(notices.size(), 1u);
    EXPECT_EQ(notices[0]->Get<ui::Text>("UI_GlyphText").Label::Text(), told);
  }
}

TEST_P(RoomTest, AKeepersSignSaysWhatHisGiftTakes) {
  hand.emplace(session, RealData(), Stage::FOREST_13, SystemLanguage::English);
  auto& keeper = Foe("BOSS_DARKFOREST_ARCHER");
  hand->Stand(keeper.Grid.X() - 2, keeper.Grid.Y());
  keeper.AI->NoticeAlarm();
  hand->Pass(5);
  bool isTold = false;
  for (float x = -78; x < 79; x += 3) {
    for (float y = 0; y < ui::LayoutHeight() / 2; y += 3) {
      isTold |= hand->UI.MeaningAt({x, y}).starts_with("At 99 soot, he leaves this gift\n");
    }
  }
  EXPECT_TRUE(isTold);
}

/// In the void, he may leave one alive and fight the next: their bar shows the latest change of either.
TEST_P(RoomTest, TwoKeepersShareTheirBar) {
  Show("keeper", 3);
  hand->Pass(6);
  const auto& bar = Views("EnemyHP").at(0)->In("Boss", 0).Get<ui::Gauge>("Bar");
  auto& other = Foe("BOSS_DARKFOREST_ARCHER").HP;
  other.Hurt(other.Max() / 2, HPCause::DAMAGE_DOT_POISON);
  hand->Pass(2);
  EXPECT_NEAR(bar.Value(), 0.5f, 0.05f);
}

/// His weapon has one place left. The gift that lets him eat faster needs none.
TEST_P(RoomTest, ACardShowsWhichGiftsAMealWouldWaste) {
  using enum Gift;
  hand.emplace(session, RealData(), Stage::LOBBY, SystemLanguage::English);
  hand->Arm(ItemName::CLAYMORE, {ATK_S1, ATK_S1, ATK_S1, ATK_S1, ATK_S1, ATK_S1, ATK_S1, ATK_S1});
  hand->Put(1, ItemName::APPLE, {HP_S1, GUARD_S1, CROPS_EAT_SPEED});
  hand->OpenBag();
  hand->UI.ItemDetailWindow.Show(1);
  const auto& card = *Views("ItemDetailWindow").at(0);
  for (const int gift : {0, 1, 2}) {
    EXPECT_EQ(card.Get("EnchantContent", gift).Alpha() < 1, gift == 1);
    EXPECT_EQ(card.Get("Wasted", gift).Visible(), gift == 1);
  }
}

/// Whoever has rested reads what it does, and stays. Whoever goes on only acts.
TEST_P(RoomTest, ATapOnARingTellsWhatItDoesOrIsAStep) {
  for (const Stage stage : {Stage::LOBBY, Stage::BEACH_02}) {
    hand.emplace(session, RealData(), stage, SystemLanguage::English);
    const engine::Point flick = Views("Command").at(0)->Get("Command_FLICK").WorldPlace();
    const auto isTold = [&](float rest) {
      hand->UI.MessageBox.Close();
      hand->Pass(rest);
      hand->Hold(flick, 0.1f);
      return hand->UI.MessageBox.IsShown();
    };
    const int column = hand->Player.Grid.X();
    EXPECT_TRUE(isTold(2));
    EXPECT_FALSE(isTold(0)) << "he goes on";
    hand->Pass(1);
    EXPECT_EQ(hand->Player.Grid.X(), column + 1) << engine::NameOf(stage);
  }
}

TEST_P(RoomTest, NoticesAreReadBesideTheOptions) {
  hand.emplace(session, RealData(), Stage::LOBBY, SystemLanguage::English);
  const auto isFree = [&](std::string_view sheet) {
    const auto notices = Views("MessageBox");
    if (notices.size() != 1) return false;
    const Box notice = Around(notices[0], sheet);
    return !notice.Meets(Around(Views("OptionWindow").at(0), "BackWindow")) &&
           !notice.Meets(Around(Views("Button_DragMap").at(0), "Face"));
  };
  hand->UI.MessageBox.Show("It was told\nbefore they opened");
  hand->Pass(0.5f);
  hand->OpenOptions();
  hand->Pass(0.5f);
  EXPECT_TRUE(isFree("Tall"));
  hand->UI.MessageBox.Close();
  hand->Stand(hand->Stage.Things.Fountain.Location);
  hand->OpenOptions();
  hand->UI.MessageBox.Explain("What a slider does");
  hand->Pass(0.5f);
  EXPECT_TRUE(isFree("UI_Image")) << "the fountain's board is hidden";
  hand->UI.MessageBox.Show("It was told\nwhile they were open");
  hand->OpenOptions();
  EXPECT_TRUE(Views("MessageBox").empty()) << "the fountain's board tells it again";
}

TEST_P(RoomTest, WhatIsExplainedDoesNotCoverAKeepersBlow) {
  Show("keeper", 2);
  hand->Player.HP.StartInvincible(60);
  const auto strikes = [&] { return enemy::FindThreat(hand->World.Enemies); };
  int blows = 0;
  for (int step = 0; step < 1200 && blows < 3; ++step) {
    if (strikes()) {
      hand->Pass(0.1f);
      EXPECT_FALSE(hand->UI.MessageBox.IsShown());
      while (strikes()) session.Steps(1);
      ++blows;
    }
    hand->UI.MessageBox.Explain("What it means");
    session.Steps(1);
  }
  EXPECT_EQ(blows, 3);
}

/// Whoever hangs in a snare has to read why he can't move, though an archer takes aim.
TEST_P(RoomTest, WhatIsExplainedIsReadOnWhileAFoeStrikes) {
  hand.emplace(session, RealData(), Stage::FOREST_02, SystemLanguage::English);
  const auto& archer = Foe("HUNTER_BOW").Grid;
  hand->Stand(archer.X() - 2, archer.Y());
  const auto strikes = [&] { return enemy::FindThreat(hand->World.Enemies); };
  for (int step = 0; step < 1200 && strikes(); ++step) session.Steps(1);
  hand->Player.Debuff.BearTrap.Gather(9999);
  for (int step = 0; step < 1200 && !strikes(); ++step) {
    hand->UI.MessageBox.Explain("What it means");
    session.Steps(1);
  }
  ASSERT_TRUE(strikes());
  hand->Pass(0.5f);
  ASSERT_TRUE(hand->UI.MessageBox.IsShown());
  constexpr float kOverHisHead = 51;
  const engine::Point head = WorldToInterface({archer.ViewX(), archer.ViewY() + kOverHisHead});
  EXPECT_FALSE(Around(Views("MessageBox").at(0), "UI_Image").Holds(head)) << "there the ring closes";
}

/// Six pictures of what a dish tastes of, and the place of a button that is not there.
TEST_P(RoomTest, APictureInAWindowAnswersToo) {
  const auto reads = [&](std::string_view text) { return hand->UI.MessageBox.Tells(*engine::MemberOf<TextID>(text)); };
  Show("pan", 1);
  for (const char* taste :
       {"Image_AmaAji", "Image_SioAji", "Image_KaraAji", "Image_SupaAji", "Image_UmaVege", "Image_UmaMeat"}) {
    hand->UI.MessageBox.Close();
    session.Tap(Views("SkilletWindow").at(0)->Get(taste).WorldPlace());
    EXPECT_TRUE(reads("MSG_TASTES_TOLD")) << taste;
  }
  for (const auto& [stage, text] :
       {std::pair(Stage::ASH_DRIFT_04, "MSG_NO_WAY_HOME"), {Stage::FOREST_01, "MSG_RECALL_TOLD"}}) {
    hand.emplace(session, RealData(), stage, SystemLanguage::English);
    hand->OpenBag();
    session.Tap(Views("Button_Inventory").at(0)->Get("ButtonRecall").WorldPlace());
    EXPECT_TRUE(reads(text)) << text;
  }
}

TEST_P(RoomTest, ATakenThingStartsForTheBagAtHisChest) {
  Show("bank", 0);
  hand->UI.ShootItemToBag.OnTakeItem(hand->Player.Grid.ViewX(), hand->Player.Grid.ViewY(),
                                     hand->Thing(ItemName::APPLE).IconUI());
  constexpr float kWalkingLine = 39, kChest = 16, kAhead = 18;  // so far the camera looks
  const engine::Point start = Views("ShootItemToBag").at(0)->WorldPlace();
  EXPECT_NEAR(start.x, -kAhead, 3);
  EXPECT_NEAR(start.y, kWalkingLine + kChest, 3);
}

INSTANTIATE_TEST_SUITE_P(Screens, RoomTest, testing::ValuesIn(kScreens),
                         [](const auto& test) { return std::to_string(static_cast<int>(test.param.y)); });

}  // namespace
