#include <gtest/gtest.h>

#include "engine/learnt_names.h"
#include "game/core/classify.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/core/load/load.h"
#include "game/enemy/logic/debuff.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/recipes.h"
#include "game/stage/logic/harvest.h"
#include "game/ui/status/state_look.h"
#include "tests/assets.h"
#include "tests/draft.h"
#include "tests/world.h"

using namespace game;

namespace {

TEST(DataTest, ARecordHoldsWhatItSaysAndWhatItIsLike) {
  const DataAsset_Player& stick = RealData().ItemOf(ItemName::TREE_STICK);
  EXPECT_EQ(stick.HP_MAX, 110);
  EXPECT_EQ(stick.ITEM_CATEGORY, ItemCategory::SWORD);
  EXPECT_EQ(stick.INPUT_OFF_CLICK_DEFAULT, PlayersAbility::WoodSword_Slash1);
  EXPECT_EQ(std::ranges::count(stick.HAS_ABILITY_ID, PlayersAbility::WoodSword_Slash5), 1) << "at a combo's end";
}

TEST(DataTest, EachFaultIsToldWithFileAndLine) {
  Draft draft;
  const struct {
    const char* file;
    const char* text;
    const char* fault;
  } kCases[] = {
      {"data/families/stick.toml", "[item.TREE_STICK]\nhp = 'much'\n", "stick.toml:2: TREE_STICK: much is no HP_MAX"},
      {"data/families/stick.toml", "[item.TREE_STICK]\nhops = 1\n", "stick.toml:2: TREE_STICK: unknown word \"hops\""},
      {"data/families/stick.toml", "[item.TREE_STICK]\nlike = 'TREE_STICK'\n",
       "stick.toml:1: TREE_STICK is like itself"},
      {"data/families/common.toml", "[item]\nlance = { soil = 'rich' }\n", "common.toml:2: JAVELIN: rich is no SOIL"},
      {"data/families/stick.toml", "[item.TREE_STIC]\n", "kinds.toml:7: there is no item TREE_STICK"},
      {"data/families/stick.toml", "[items.TREE_STICK]\n", "stick.toml:1: a family has no items"},
      {"data/families/stick.toml", "[text.MSG_END]\n", "stick.toml:1: MSG_END is written twice"},
      {"data/families/stick.toml", "[text.MSG_NEW]\nEN = 'New'\n", "stick.toml:1: MSG_NEW has no text in JP"},
      {"data/fields.toml", "[item]\nHP_MAX = 5\n", "fields.toml:2: HP_MAX is [what it holds, "},
      {"data/families/stick.toml", "[item.TREE_STICK]\nname = 'LENGTH'\n",
       "stick.toml:2: TREE_STICK: LENGTH is no ITEM_NAME_TEXT_ID"},
      {"data/families/stick.toml", "[item.TREE_STICK]\ngrows = ['BARRICADE_TREE', 'BARRICADE_TRE']\n",
       "stick.toml:2: TREE_STICK: BARRICADE_TRE is wrong here"},
      {"texts/languages.toml", "English = { texts = 'EN', name = 'English', device = 'en' }\n",
       "languages.toml:1: English lacks \"code\""},
      {"texts/languages.toml", "English = { device = 'en' }\nFrench = { device = 'fr en' }\n",
       "languages.toml:2: another language is shown on phones in \"en\""},
      {"data/families/gifts.toml", "[gift.HP_S1\n", "gifts.toml:1: "},
      {"data/families/stick.toml", "[ability]\nWoodSword_Slash1 = { like = 'cut' }\n",
       "stick.toml:2: WoodSword_Slash1 needs a shot"},
      {"data/families/stick.toml",
       "[item.TREE_STICK]\nholds = { MoveForward = 1, MoveBack = 2, Guard_Hold = 3, Guard_Release = 4, FlickParry = 5, "
       "PassiveParry = 6 }\n",
       "stick.toml:2: TREE_STICK has more than five holds"},
      {"stages/void_01.toml", "map = '''\n--P\n'''\n", "void_01.toml:2: this board says nothing"},
      {"stages/void_01.toml", "map = '''\n--m\n'''\n[cells]\nm = 'TREE'\n", "void_01.toml:5: there is no TREE"},
      {"stages/void_01.toml", "map = '''\n--m\n'''\n[cells]\nm = [1, 2]\n", "void_01.toml:5: \"m\" can't be that"},
      {"stages/void_01.toml", "map = '''\n--A\n'''\n[cells]\nA = { to = 'LOBBY', at = [0, 0] }\n",
       "void_01.toml:5: this door leads nowhere"},
      {"stages/void_01.toml", "map = '''\n--m\n'''\n[cells]\nm = { enemy = 'BARRICADE_TREE', id = 256 }\n",
       "void_01.toml:5: ids go from 1 to 255, not to 256"},
      {"stages/void_01.toml", "origin = [-1, 0]\nmap = '''\n---\n'''\n",
       "void_01.toml:1: the map begins left of column 0 or above row 0"},
      {"stages/void_01.toml", "map = '''\n--\n", "void_01.toml:1: the text has no end"},
  };
  for (const auto& [file, text, fault] : kCases) {
    SCOPED_TRACE(fault);
    draft.Write(file, text);
    DataRoot root;
    EXPECT_FALSE(load::Load(root, draft.Folder));
    EXPECT_NE(engine::TakeLog().find(fault), std::string::npos);
    draft.Restore(file);
  }
}

/// No list of the program has their names, and no rule asks where they stand in one.
TEST(DataTest, AFoeAGiftAndAStageAreBornInData) {
  Draft draft;
  draft.Write("data/families/newcomer.toml", R"(idea = "Nobody knows him."
[foe]
NEWCOMER = { like = "LOG_LV1_TYPE_WAIT", hp = 7, gifts = ["NEW_GIFT"], drop = "NEW_ROOT" }
[gift]
NEW_GIFT = { does = "ENCHANT_CONTENT_ASH", colour = "#ffffff" }
NEW_TASTE = { like = "NEW_GIFT", name = "ENCHANT_NAME_NEW_GIFT", passes = "crop once" }
[item]
NEW_ROOT = { category = "FOOD_STUFF", name = "ITEM_NAME_ONION", hp = 20, taste = "green" }
[text.ENCHANT_NAME_NEW_GIFT]
EN = "New"
JP = "New"
FR = "Neuf"
DE = "Neu"
IT = "New"
ES = "New"
KO = "New"
ZH_Tr = "New"
ZH_Si = "New"
)");
  draft.Write("stages/void_03.toml", "map = '''\n-A-n\n'''\n[cells]\nA = 'VOID_01'\nn = 'NEWCOMER'\n");
  DataRoot root;
  ASSERT_TRUE(load::Load(root, draft.Folder)) << engine::TakeLog();

  const auto newcomer = engine::Named<Enemy>("NEWCOMER");
  EXPECT_EQ(engine::NameOf(newcomer), "NEWCOMER");
  EXPECT_EQ(root.EnemyOf(newcomer).HP, 7);
  EXPECT_TRUE(root.EnemyOf(newcomer).IS_TREE) << "as who bears a log is";
  EXPECT_EQ(root.EnemyOf(newcomer).DROP_ENCHANT_TABLE[0][0], engine::Named<Gift>("NEW_GIFT"));
  const TextID called = root.GiftOf(engine::Named<Gift>("NEW_GIFT")).ENCHANT_NAME_TEXT_ID;
  EXPECT_EQ(root.TextOf(called), "New") << "it is written beside the gift";
  EXPECT_EQ(root.StageOf(engine::Named<Stage>("VOID_03")).FIELD.ENEMY[0].ID, newcomer);

  ItemData planted;
  planted.Load(engine::Named<ItemName>("NEW_ROOT"), 1, 0, 0, 0, {}, {}, root);
  EXPECT_EQ(player::CookedOf(planted), ItemName::GREEN_JUICE);
  EXPECT_EQ(planted.Kind().SOIL, -1) << "what grows takes something";
  EXPECT_EQ(stage::PlantOf(planted), newcomer) << "who bears it";
  const auto taste = engine::Named<Gift>("NEW_TASTE");
  EXPECT_TRUE(GoesToCrop(taste) && IsInheritedOnce(taste));
  EXPECT_TRUE(IsLostByCooking(taste));

  DataRoot real;
  ASSERT_TRUE(load::Load(real, draft.Real));
  EXPECT_FALSE(engine::IsLearnt(engine::NamesOf<Enemy>(), "NEWCOMER")) << "he is gone with his family";
}

struct NewFood {
  NewFood() {
    draft.Write("data/families/newcomer.toml", R"(idea = "Nobody hears him."
[gift.NEW_QUIET]
name = "ITEM_NAME_ONION"
does = "ENCHANT_CONTENT_ASH"
colour = "#ffffff"
single = true
lasts = [60]
bar = "NEW_BAR REST"
hides = "SLEEPERS"
)");
    EXPECT_TRUE(load::Load(root, draft.Folder)) << engine::TakeLog();
  }
  ~NewFood() {
    DataRoot real;
    load::Load(real, draft.Real);
  }

  Draft draft;
  DataRoot root;
};

class NewFoodTest : NewFood, public WorldTest {
 protected:
  NewFoodTest() { data = root; }
};

/// No code names it.
TEST_F(NewFoodTest, ItsRowTellsWhatAMealDoesAndForHowLong) {
  Load("00", {{Enemy::SLIME_WHITE_LINK, 1, 0}});
  constexpr auto kQuiet = engine::Named<Gift>("NEW_QUIET");
  const auto& sleeper = world.Enemies.All[0].Logic.Debuff.Sleep;
  playerGifts.OnEat({kQuiet});
  Frames(59 * 60);
  EXPECT_TRUE(sleeper.IsActive()) << "beside him";
  EXPECT_TRUE(ui::LookOf(ui::TypeOf(kQuiet), world.ActorRoot::Player).Holds);
  Frames(2 * 60);
  EXPECT_FALSE(playerGifts.Of(kQuiet).IsActive());
  for (int i = 0; i < 8 * 60 && sleeper.IsActive(); ++i) Frames(1);
  EXPECT_FALSE(sleeper.IsActive()) << "now it hears him";
}

}  // namespace
