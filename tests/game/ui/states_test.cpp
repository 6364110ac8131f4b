#include <set>

#include "engine/learnt_names.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/core/language.h"
#include "game/core/save/save_data.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/names/msg_board.h"
#include "game/names/text_id.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/action.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/recast.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/warp_memory.h"
#include "game/ui/status/command_signs.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/status/land_title.h"
#include "game/ui/status/map.h"
#include "game/ui/status/soil_indicator.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/status/state_bars.h"
#include "game/ui/status/voice.h"
#include "game/ui/windows/chest_window.h"
#include "game/ui/windows/fountain_window.h"
#include "game/ui/windows/gift_text.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/skillet_window.h"
#include "game/ui/windows/tip_window.h"
#include "game/ui/windows/warp_list.h"
#include "tests/play/sight.h"
#include "touch_ui.h"

using namespace game;

namespace {

using player::StateKind;
using ui::LookOf;

constexpr auto kLost = engine::Named<MsgBoard>("LOST"), kDodge = engine::Named<MsgBoard>("DODGE");

class StatesTest : public InterfaceTest {
 protected:
  StatesTest() { Load("111111"); }

  void Bear(const GiftList& gifts) { Wield(ItemName::CLAYMORE, gifts); }
  auto Look(StateKind type) { return LookOf(type, world.Player); }
  /// What the log tells of bars that have moved.
  std::string Moved() {
    std::string log = engine::TakeLog();
    std::string moved;
    for (std::size_t at = 0; (at = log.find("]SortX", at)) != log.npos; ++at)
      moved += log.substr(at - 2, log.find('\n', at) - at + 2) + "\n";
    return moved;
  }
};

TEST_F(StatesTest, BarsTellHowFarAGiftIs) {
  auto& gifts = world.Player.Gifts;
  EXPECT_FALSE(Look(StateKind::CHARGE_CRITICAL).Holds);
  Bear({Gift::CHARGE_CRIT, Gift::COMBO});
  Steps(300);
  auto look = Look(StateKind::CHARGE_CRITICAL);
  EXPECT_TRUE(look.Holds);
  EXPECT_FALSE(look.IsReady);
  EXPECT_NEAR(look.Fill.From, gifts.ChargeCritical.Timer() / gifts.ChargeCritical.Length(), 1e-4f);
  EXPECT_NEAR(look.Fill.Length, gifts.ChargeCritical.Length() - gifts.ChargeCritical.Timer(), 1e-4f);
  EXPECT_EQ(Look(StateKind::COMBO).Fill.To, 0);
  gifts.Combo.OnHitEnemy();
  look = Look(StateKind::COMBO);
  EXPECT_TRUE(look.IsReady);
  EXPECT_EQ(look.Text, "＋５％");
  EXPECT_EQ(look.Fill.From, 1);
  EXPECT_EQ(look.Fill.Length, 3);
  EXPECT_FALSE(Look(StateKind::QUICK_MUSHROOM).Holds);
  gifts.OnEat({Gift::QUICK_MUSHROOM});
  EXPECT_TRUE(Look(StateKind::QUICK_MUSHROOM).Holds) << "whatever the weapon bears";
}

TEST_F(StatesTest, TheGiftOfALogIsDimWithoutOne) {
  Bear({Gift::UTUSEMI});
  const engine::Label* const name = Find(Look(StateKind::UTUSEMI).Text);
  ASSERT_TRUE(name);
  const engine::Colour dim = name->Tint();
  auto& bag = world.Player.Inventory;
  for (const ItemName thing : {ItemName::TREE_AXE, ItemName::LOG}) {  // the first is held ready
    bag.TakeItem(stage.NewItem(thing), world.Player.CatchTimer);
  }
  EXPECT_NE(name->Tint(), dim);
  ASSERT_TRUE(world.Player.ThrowItem(bag.FindIndex(ItemName::LOG), player::Throw::RIGHT));
  EXPECT_EQ(name->Tint(), dim);
}

TEST_F(StatesTest, ATappedSignTellsWhatItMeans) {
  ShowTextsIn(SystemLanguage::English);
  const ui::Voice voice{screen.Interface, ui.Shared.SaveData.Scribe, ui, [] { return false; }};
  Bear({Gift::CHARGE_CRIT, Gift::HP_S1});
  world.Player.Inventory.InHand().ItemData.Soot(7);
  ui.SootCount.FollowSoot();
  Steps(60);
  const struct {
    const char *Sign, *Meaning;
  } kSigns[] = {{"Saved Blow", "Every 15s one blow ×2"},
                {"Big Heart", "Life +40%"},
                {"7%", "The redder the soot, the likelier foes\ndrop weapons. That uses up the soot."}};
  for (const auto& [sign, meaning] : kSigns) {
    ASSERT_TRUE(Reads(sign)) << sign;
    EXPECT_FALSE(Reads(meaning));
    const float itsLastLetter = Find(sign)->Extent().x - 1;
    Tap(PlaceOf(sign) + engine::Point{itsLastLetter, 0});
    EXPECT_TRUE(Reads(meaning)) << meaning;
  }
}

/// The rabbit of the living sword has faded when he holds another one.
TEST_F(StatesTest, TheSignOfSootTellsOfTheWeaponInHisHand) {
  TakeRealData();
  for (const auto& [weapon, text] :
       {std::pair{ItemName::USAGI_SWORD_ALIVE, "MSG_LIVING_SWORD"}, {ItemName::CLAYMORE, "TIP_CONTENT_SOOT"}}) {
    Wield(weapon);
    ui.SootCount.FollowSoot();
    Steps(61);
    EXPECT_EQ(ui.SootCount.MeaningAt({62, 5.8f}), data.TextOf(engine::Named<TextID>(text)));
  }
}

TEST_F(StatesTest, TheFirstRingOfEachColourIsNamedWhileItCloses) {
  ShowTextsIn(SystemLanguage::English);
  const ui::Voice voice{screen.Interface, ui.Shared.SaveData.Scribe, ui, [] { return true; }};
  constexpr const char* kFlick = "Flick right as it closes";
  constexpr const char* kTap = "Tap left as it closes";
  Load("111111", {{engine::Named<Enemy>("LONG_LANCE_LV1_TYPE_PON"), 3, 0, 9999}});
  world.Player.Grid.Initialize(2, 0, 0);
  auto& foe = world.Enemies.All[0].Logic;
  const auto reads = [&](bool parries) {
    const auto& blows = foe.Parameter.HAS_ABILITY_ID;
    const auto blow = std::ranges::find_if(
        blows, [&](EnemysAbility one) { return world.Player.Data.AbilityOf(one).ONHIT_IGNORE_PARRY != parries; });
    foe.StartAction(*blow);
    std::string read;
    for (int step = 0; step < 300; ++step) {
      Steps(1);
      for (const char* text : {kFlick, kTap}) {
        if (Reads(text) && read.find(text) == read.npos) read += text;
      }
    }
    return read;
  };
  EXPECT_EQ(reads(true), kFlick);
  EXPECT_EQ(reads(false), kTap);
  EXPECT_EQ(reads(true) + reads(false), "");
}

TEST_F(StatesTest, ABlowThatWouldStrikeNothingIsDim) {
  ShowTextsIn(SystemLanguage::English);
  const auto slash = engine::Named<PlayersAbility>("YorisiroBlade_DodgeCounter");
  for (const int foe : {2, 5}) {
    Load("111111", {{Enemy::SLIME_BLACK_DONTMOVE, foe, 0, 9999}});
    Wield(ItemName::USAGI_SWORD_BUNNY);
    world.Player.OnComboStart({.FlickLeft = slash, .FlickRight = slash, .FlickWaitTime = 1});
    Steps(2);
    ASSERT_TRUE(Reads("Leaping Slash"));
    ui.Command.FillFlick(1);  // a guard that recovers shows itself there
    EXPECT_EQ(Find("Leaping Slash")->Alpha() < 1, foe > 2);
    for (const auto& [weapon, name, reach] :
         {std::tuple(ItemName::CLAYMORE, "Heavy Swing", 2), {ItemName::TREE_STICK, "Swing", 9}}) {  // it meets arrows
      Wield(weapon);
      Steps(2);
      ASSERT_TRUE(Reads(name));
      EXPECT_EQ(Find(name)->Alpha() < 1, foe > reach) << name;
    }
  }
}

TEST_F(StatesTest, AFlickThatComesTooEarlyIsDimAndAShotWithoutAnArrow) {
  ShowTextsIn(SystemLanguage::English);
  Load("111111", {});
  Wield(ItemName::BIG_LOG);
  Steps(2);
  const auto isDim = [&](const char* name) { return Find(name)->Alpha() < 1; };
  EXPECT_FALSE(isDim("Running Swing"));
  ASSERT_TRUE(world.Player.StartAction(engine::Named<PlayersAbility>("BigLog_Stamp")));
  while (!world.Player.Action.IsDelaying()) Steps(1);
  Steps(1);
  EXPECT_TRUE(isDim("Running Swing"));
  while (!world.Player.Action.IsReady()) Steps(1);
  Steps(1);
  EXPECT_FALSE(isDim("Running Swing"));
  Wield(ItemName::HUNTER_BOW);
  Steps(2);
  EXPECT_TRUE(isDim("Shot"));
}

TEST_F(StatesTest, NoSignOfHisStateIsSilent) {
  ShowTextsIn(SystemLanguage::English);
  std::set states{StateKind::OVER_HEAL, StateKind::PASSIVE_PARRY, StateKind::POISON, StateKind::SLEEP,
                  StateKind::BEAR_TRAP, StateKind::CHAIN_BIND,    StateKind::WOBBLE};
  for (const auto& [gift, row] : player::GiftRows()) {
    states.insert(row.Bar.Type);
    EXPECT_FALSE(ui::TextOf(gift, 1, data).Sentence().empty()) << engine::NameOf(gift);
  }
  states.erase(StateKind::NONE);
  for (const StateKind state : states) {
    const std::string meaning = ui::MeaningOf(state, world.Player);
    EXPECT_TRUE(meaning.find(' ') != meaning.npos || meaning.find("＋") != meaning.npos)
        << engine::NameOf(state) << " only tells its name: " << meaning;
  }
}

TEST_F(StatesTest, BarsShareTheRowAndCloseRanksOnlyIfTheyMust) {
  auto& debuff = world.Player.Debuff;
  debuff.Poison.Gather(9999);
  debuff.Sleep.Gather(9999);
  Steps(20);
  EXPECT_EQ(Moved(), "[1]SortX = 0 => 55(Len:2)\n");
  debuff.BearTrap.Gather(9999);
  debuff.ChainBind.Gather(9999);
  Steps(20);
  Moved();
  debuff.Sleep.Cancel();
  debuff.BearTrap.Cancel();
  EXPECT_EQ(Moved(), "[2]SortX = 73 => 55(Len:3)\n[3]SortX = 110 => 55(Len:2)\n") << "else one would lie on another";
}

TEST_F(StatesTest, AnotherWeaponBeginsTheRowAnew) {
  for (const auto& [before, after] : {std::pair<GiftList, GiftList>{{Gift::COMBO}, {Gift::ATK_S1}},
                                      {{Gift::HP_S1, Gift::COMBO}, {Gift::ATK_S1, Gift::QUICK_S1}},
                                      {{Gift::COMBO, Gift::ENDURE, Gift::DRAIN}, {Gift::HP_S1}}}) {
    Bear(before);
    world.Player.Debuff.Poison.Gather(9999);
    Steps(30);
    auto& weapon = world.Player.Inventory.InHand().ItemData;
    weapon.Load(weapon.ItemName(), weapon.HP(), 0, 0, 0, {}, after, data);
    world.Player.Inventory.ReloadInHand();
    Steps(30);
    std::vector<float> places;
    for (int bar = 0; bar < 20; ++bar) {
      if (const auto place = See("VariantStatesV2", "Bar", bar)) places.push_back(place->x);
    }
    const std::vector<float> expected =
        after[1] != Gift::NONE ? std::vector<float>{0, 55, 110} : std::vector<float>{0, 55};
    ASSERT_EQ(places.size(), expected.size()) << "his gifts, and the poison";
    for (std::size_t i = 0; i < places.size(); ++i) EXPECT_EQ(places[i] - places[0], expected[i]);
    EXPECT_EQ(places[0], See("VariantStatesV2", engine::Point{})->x);
    world.Player.Debuff.Poison.Cancel();
  }
}

TEST_F(StatesTest, WhoeverComesInTheSlotOfADeadFoeHasABarOfHisOwn) {
  using enum Enemy;
  Load("111111", {{LONG_SWORD_LV1_TYPE_WAIT, 3, 0}});
  auto& foe = world.Enemies.All[0].Logic;
  const auto strike = [&](int damage) { foe.HP.Hurt(damage, HPCause::DAMAGE_DIRECT); };
  strike(999);
  const std::string dead(foe.Parameter.ENEMY_TEXT);
  EXPECT_TRUE(Reads(dead));
  Steps(60);
  ASSERT_TRUE(world.Enemies.Summon(BARRICADE_TREE, 4, 0, 1, 0));
  ASSERT_EQ(foe.ID(), BARRICADE_TREE);
  EXPECT_FALSE(Reads(dead));
  strike(1);
  EXPECT_TRUE(Reads(foe.Parameter.ENEMY_TEXT));
}

TEST_F(StatesTest, EachBoardTellsItsOwnText) {
  const auto says = [this](TextID title) { return Reads(data.TextOf(title)); };
  ui.TipWindow.Show(kLost, 0, 0);
  EXPECT_TRUE(says(TextID::TIP_TITLE_LOST));
  ui.TipWindow.Show(kDodge, 1, 0);
  Steps(1);
  EXPECT_FALSE(says(TextID::TIP_TITLE_LOST));
  EXPECT_TRUE(says(TextID::TIP_TITLE_DODGE));
  Steps(200);
  EXPECT_FALSE(says(TextID::TIP_TITLE_DODGE)) << "he does not stand there";
  ui.TipWindow.Show(MsgBoard::GUARD, 0, 0);
  for (const auto weapon : {ItemName::TREE_STICK, ItemName::USAGI_SWORD_BUNNY}) {
    Wield(weapon);
    Steps(1);
    EXPECT_EQ(says(engine::Named<TextID>("TIP_OTHER_WEAPON")), weapon == ItemName::TREE_STICK)
        << engine::NameOf(weapon);
  }
}

TEST_F(StatesTest, EachLineOfANoticeHasItsTime) {
  for (const int fountain : {9, 0}) {  // at 0 its board tells the notice
    stage.Things.Fountain.Location = {.X = fountain, .Y = 0, .FieldIndex = 1};
    ui.FountainWindow.OnStep();
    for (const auto& [notice, steps] : {std::pair("One", 130), {"One\nand two", 260}}) {
      ui.MessageBox.Show(notice);
      Steps(steps);
      EXPECT_TRUE(Reads(notice)) << fountain;
      Steps(20);
      EXPECT_FALSE(Reads(notice)) << fountain;
    }
  }
}

TEST_F(StatesTest, WhatIsExplainedGivesWayToTheRoadsAndThePan) {
  ui.MessageBox.Explain("Explained");
  ui.WarpList.Show();
  EXPECT_FALSE(ui.MessageBox.IsShown());
  ui.MessageBox.Explain("Asked there");
  ui.WarpList.Show();
  EXPECT_TRUE(ui.MessageBox.IsShown());
  stage.Things.Skillet.Location = {.X = 4, .Y = 0, .FieldIndex = 1};
  ui.SkilletWindow.OnStep();
  EXPECT_FALSE(ui.MessageBox.IsShown());
}

TEST_F(StatesTest, ARoadIsHeardToGrowOnlyWhileItIsSeen) {
  auto& land = data.Stages.front();
  land.STAGE_ID = Stage::VOID_02;
  land.AREA = StageCategory::VOID;  // the longest road
  ui.WarpList.Show();
  ui.WarpList.GrowRoad(land.STAGE_ID);
  Steps(60);
  EXPECT_FALSE(se.Played.empty());
  ui.WarpList.Hide();
  Steps(70);
  se.Played.clear();
  Steps(60);
  EXPECT_TRUE(se.Played.empty());
}

TEST_F(StatesTest, AtTheFountainANoticeGoesOnAndAnExplanationEnds) {
  stage.Things.Fountain.Location = {.X = 0, .Y = 0, .FieldIndex = 1};
  const std::string& help = data.TextOf(TextID::TIP_CONTENT_FOUNTAIN);
  ui.MessageBox.Explain("Explained");
  ui.FountainWindow.OnStep();
  Steps(1);
  EXPECT_FALSE(Reads("Explained")) << "he can ask again";
  EXPECT_TRUE(Reads(help));
  ui.FountainWindow.Close();
  ui.MessageBox.Show("Told");
  ui.FountainWindow.OnStep();
  EXPECT_TRUE(Reads("Told"));
  EXPECT_FALSE(ui.MessageBox.IsShown());
}

TEST_F(StatesTest, ABoardThatIsAskedAgainIsThereToBeRead) {
  ui.TipWindow.Show(kDodge, 0, 0);
  Steps(200);
  world.Player.Grid.Enter(2, 0, 1, true);
  ui.TipWindow.Ask(kDodge, 0, 0);
  Steps(170);
  EXPECT_TRUE(Reads(data.TextOf(TextID::TIP_TITLE_DODGE)));
  Steps(100);
  EXPECT_FALSE(Reads(data.TextOf(TextID::TIP_TITLE_DODGE)));
}

TEST_F(StatesTest, ABoardGivesWayWhileABlowIsSeen) {
  ASSERT_TRUE(world.Enemies.Summon(Enemy::SLIME_BLACK_DONTMOVE, 4, 0, 1, 9999));
  ui.TipWindow.Show(kDodge, 0, 0);
  const engine::Node* const title = Find(data.TextOf(TextID::TIP_TITLE_DODGE));
  ASSERT_TRUE(title);
  const auto isRead = [&] {
    const engine::Node* node = title;
    while (node && node->Alpha() > 0) node = node->Parent();
    return !node;
  };
  Steps(60);
  EXPECT_TRUE(isRead());
  ASSERT_TRUE(world.Enemies.Summon(Enemy::BARRICADE_TREE, 5, 0, 1, 9999));
  for (const int struck : {0, 1}) world.Enemies.All[struck].Logic.HP.Hurt(1, HPCause::DAMAGE_DIRECT);
  Steps(20);
  EXPECT_FALSE(isRead());
  Steps(100);
  EXPECT_TRUE(isRead());
}

TEST_F(StatesTest, ANoticeMakesRoomForTheBarsOfAFight) {
  screen.Resize({540, 960}, {0, 0, 540, 960});
  Load("111111\n\n\n\n\n\n222222");  // a map that pushes the bars down
  Steps(1);
  ui.Map.FollowStage();
  ASSERT_TRUE(world.Enemies.Summon(Enemy::SLIME_BLACK_DONTMOVE, 4, 0, 1, 9999));
  const auto& foe = world.Enemies.All[0].Logic;
  ui.MessageBox.Show("It is read in peace");
  Steps(1);
  const engine::Node* const notice = Find("It is read in peace");
  const float before = notice->WorldPlace().y;
  world.Enemies.All[0].Logic.HP.Hurt(1, HPCause::DAMAGE_DIRECT);
  Steps(20);
  const engine::Node* const bar = Find(foe.Parameter.ENEMY_TEXT)->Parent();
  EXPECT_EQ(bar->Alpha(), 1);
  EXPECT_GT(notice->WorldPlace().y, before);
}

TEST_F(StatesTest, TheSoilsGaugeShowsEachChangeInEveryLand) {
  const std::string soil = data.TextOf(TextID::MSG_NUTRIENT);
  for (const auto land : {StageCategory::FOREST, StageCategory::CASTLE}) {
    stage.Settings.Loaded.NowCategory = land;
    for (const int change : {4, -2}) {
      ui.SoilIndicator.SlideFill(10, 10 + change);
      EXPECT_TRUE(Reads(soil + (change > 0 ? " +" : " -") + std::to_string(std::abs(change))));
    }
  }
}

TEST_F(StatesTest, WhatIsMissingIsAnsweredWithNothing) {
  EXPECT_EQ(ui.ChestWindow.ChosenIndex(), -1);
  EXPECT_FALSE(ui.ChestWindow.IsShown());

  for (auto& point : stage.Things.WarpMemory.Data) point = {};
  ui.WarpList.Show();
  EXPECT_TRUE(Reads(data.TextOf(engine::Named<TextID>("WARP_NOWHERE_YET")))) << "no record of any place";

  world.Player.Grid.Enter(20, 5, 0, true);
  stage.Settings.LandTitlePoint.FieldIndex = 0;
  ui.LandTitle.FollowJoint();
  EXPECT_FALSE(stage.Settings.LandTitlePoint.Viewed) << "no ground beneath him";
}

TEST_F(StatesTest, ALandThatHeLeavesTellsItsNameNoMore) {
  ui.MessageBox.Show("What lies on it");
  ui.LandTitle.Show();
  world.Player.FlowRequests.Stage.Set(Stage::LOBBY);
  Steps(200);
  EXPECT_FALSE(ui.LandTitle.IsShown());
  world.Player.FlowRequests.Reset();
  Steps(20);
  EXPECT_TRUE(ui.LandTitle.IsShown()) << "he stays, and has not read it yet";
}

TEST_F(StatesTest, ALandTellsItsNameOnce) {
  ui.LandTitle.Show();
  Steps(40);
  EXPECT_TRUE(ui.LandTitle.IsShown());
  ui.MessageBox.Show("What he asks for");
  Steps(20);
  ui.MessageBox.Close();
  Steps(60);
  EXPECT_FALSE(ui.LandTitle.IsShown());
}

TEST_F(StatesTest, AKeepersCountEndsWithItsRow) {
  ui.KeepersGauges.Open();
  const auto pictures = [this](int count) {
    ui.KeeperForestBar.Arrow(count, count);
    ui.KeeperChain.Show(count);
    return Pictures(screen.Interface);
  };
  EXPECT_LT(pictures(9), pictures(10));
  EXPECT_EQ(pictures(99), pictures(10));
}

TEST_F(StatesTest, ACommandTellsItsName) {
  Bear({});
  const auto& command = world.Input.Command;
  ASSERT_NE(command.Hold(), PlayersAbility::NONE);
  ui.Command.FollowWeapon();
  EXPECT_TRUE(Reads(data.TextOf(TextID::ABILITY_NAME_GUARD)) ||
              Reads(data.TextOf(data.AbilityOf(command.Hold()).ABILITY_NAME_TEXT_ID)));
}

/// Meanwhile the parry of the katana that he had recharges, which must not light up the name of the bite.
TEST_F(StatesTest, WhatRechargesIsFaintUntilItCanBeDone) {
  Wield(ItemName::CATANA);
  world.Player.HeldParry.Start(0, false);
  Steps(30);
  Wield(ItemName::WOLF);
  const PlayersAbility bite = world.Input.Command.Hold();
  world.Player.Recast.Consume(bite);
  const engine::Label* const name = Find(data.TextOf(data.AbilityOf(bite).ABILITY_NAME_TEXT_ID));
  ASSERT_TRUE(name);
  int steps = 0;
  for (; world.Player.Recast.Stock(bite) == 0; ++steps) {
    ASSERT_LT(name->Alpha(), 1) << steps;
    Steps(1);
  }
  EXPECT_GT(steps, 200);
  EXPECT_EQ(name->Alpha(), 1);
}

}  // namespace
