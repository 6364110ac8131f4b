#include <gtest/gtest.h>

#include <sstream>

#include "tests/draft.h"
#include "tools/assets/check.h"

namespace {

/// Behind each `#` stands what is wrong in that line.
constexpr std::pair<const char*, const char*> kSlips[] = {
    {"data/families/newcomer.toml", R"(idea = "Everything is wrong with him."
[ability]
New_Early = { like = "blow", shots = [[1, 9, 4, 4]] }  # this lands before it is fired
New_Late = { like = "blow", shots = [[1, 9, 2, 9]] }  # it rests before this lands
New_Leap = { like = "blow", move = 2, shots = [[1, 9, 3]] }  # a move takes until the last shot is fired
New_Arc = { like = "blow", flies = "ARC_ARROW", shots = [[1, 9, 2, 9], [2, 9, 2, 9]] }  # an arc needs landings
New_Flick = { like = "blow", lflick = "New_Early", shots = [[1, 9, 8]] }  # flicks open in pairs
New_Slow = { like = "blow", on = "DELAY_SLOW_MOTION", shots = [[1, 9, 8]] }  # slow motion follows a hit
New_Stun = { like = "blow", falter = 30, shots = [[1, 9, 8]] }
New_Chain = { like = "blow", lflick = "Stun", rflick = "Stun", wait = 9, shots = [[1, 9, 8]] }
[attack]
NEW_TWICE = { like = "blow", shots = [[1, 9, 8], [1, 9, 20]] }  # the first hit ends this
NEW_ARROW = { like = "blow", flies = "STRAIGHT_ARROW", shots = [[1, 9, 2, 20], [2, 9, 2, 9]] }  # it lands far away before
NEW_BLADE = { like = "blow", element = "BLADE", off = "ONHIT_IGNORE_PARRY", shots = [[1, 9, 8]] }  # BLADE has no parry
[item.NEW_BLADE]  # nobody comes by this
like = "weapon"
category = "SWORD"
name = "ITEM_NAME_LOG"
figure = "LOG"
kit = "New"
hp = 90  # a needle takes 100
click = "Stun"  # New_Stun stuns, and taps lead to it
holds = { Stun = 100 }  # New_Stun is held: it must be
lflick = "Chain"  # New_Chain is a flick: its combo is over before the next one counts
ICON_UI = "NOTHING"  # item-nothing is not drawn
[item.NEW_FOOD]
like = "crop"
name = "ITEM_NAME_LOG"
serves = "greens grens"  # nothing asks for grens
taste = "gren"  # nothing asks for gren
[foe]
NEW_FOE = { like = "LOG_LV1_TYPE_WAIT", figure = "NOBODY" }  # nobody in art/figures.txt is NOBODY
NEW_GHOST = { like = "LOG_LV1_TYPE_WAIT", figure = "LOG_LV1_TYPE_WAIT" }  # nobody comes by this
NEW_MISER = { like = "LOG_LV1_TYPE_WAIT", figure = "LOG_LV1_TYPE_WAIT", chance = 0 }  # drop and chance need each other
NEW_CARRIER = { like = "LOG_LV1_TYPE_WAIT", figure = "CATANA", gifts = ["BERSERKER BERSERKER"] }  # these gifts need more than nine
NEW_DOUBLE = { like = "LOG_LV1_TYPE_WAIT", figure = "LOG_LV1_TYPE_WAIT", hp = 1 }  # at least 2
[gift.new]
name = "ENCHANT_NAME_ASH"
does = "ENCHANT_CONTENT_ASH"
colour = "#ffffff"
[gift]
NEW_GIFT = { like = "new", icon = "ASH", book = 1 }  # another gift has this place in the book
NEW_LAST = { like = "new", icon = "ASH", book = 99 }  # nobody comes by this
[text.MSG_NEW_TOLD]  # EN is too long in MessageBox
EN = "It goes on and on and on and on and on and on and on and on and on and on"
JP = "New"
FR = "New"
DE = "New"
IT = "New"
ES = "New"
KO = "New"
ZH_Tr = "New"
ZH_Si = "New"
[text.NEW_TEXT]  # ZH_Si has a sign or a gap that would look wrong
EN = "Nowhere is so much room"
JP = "New"
FR = "New"
DE = "New"
IT = "New"
ES = "New"
KO = "New"
ZH_Tr = "New"
ZH_Si = "New  one"
)"},
    {"stages/forest_97.toml", R"(idea = "Down, and never up again."  # no way leads here
map = '''
B--




   --A
'''
[cells]
A = "VOID_01"
B = { to = "FOREST_99", at = "k" }  # behind this door is no free ground
"3,5" = {}  # from here a door is out of reach
)"},
    {"stages/forest_98.toml", R"(one_way = "It says so."  # this stage is not one_way
map = '''
B--A
'''
[cells]
A = "VOID_01"
B = "VOID_01"
)"},
    {"stages/forest_99.toml", R"(idea = "He has never played."
map = '''
-f-      -iP





--P-A-
   ---k---%%%


     -x--
'''
[cells]
A = "VOID_01"  # a door needs an open side
P = "LIFE"  # this place stands twice
f = { enemy = "BOSS_MAGMAMINE_GIGANTHAMMER", id = 1, wait = 9 }  # BOSS_MAGMAMINE_GIGANTHAMMER fights on six columns
i = "COFFER_TREE_AXE"  # COFFER_TREE_AXE needs an id
k = { enemy = "LOG_LV1_TYPE_WAIT", id = 2, wait = 3 }  # an enemy with an id never waits
x = "SLIME_TOWER_EATEREATER"  # SLIME_TOWER_EATEREATER is spat out by his master
"3,7" = {}  # too little air above this ground
"10,7" = {}  # nobody survives so much hot ground in a row
"2,0" = { right = [0, 0] }  # this must lead one column on
"9,0" = {}  # this field cannot be reached
)"},
    {"../src/new.cpp", R"(auto a = Named<Enemy>("NOBODY");  # no data bears NOBODY
auto b = Named<ItemName>("LOG");  # LOG stands in the list
auto d = Named<PlayersAbility>("Catana_Nothing");  # no data bears Catana_Nothing
bool onlyAsks = item.ItemName() == ItemName::NEW_BLADE;
auto c = Options::Get().Of("RoomNumbres");  # no option is called RoomNumbres
)"}};

TEST(AssetsTest, EachKindOfFaultIsNamedWithItsLine) {
  const Draft draft;
  std::filesystem::create_directory(draft.Folder / "../src");
  std::filesystem::create_directory_symlink(draft.Real / "../src/game", draft.Folder / "../src/game");
  for (const auto& [file, text] : kSlips) draft.Write(file, text);
  const std::vector<std::string> faults = FaultsIn(draft.Folder);
  std::string untold;
  const auto expect = [&](const std::string& place, const std::string& why) {
    const auto tells = [&](const std::string& fault) {
      return fault.find(place) != fault.npos && fault.find(why) != fault.npos;
    };
    if (std::ranges::none_of(faults, tells)) untold += place + why + "\n";
  };
  for (const auto& [file, text] : kSlips) {
    std::istringstream lines(text);
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
      ++number;
      const std::size_t why = line.find("  # ");
      if (why != line.npos) expect(file + (":" + std::to_string(number) + ": "), line.substr(why + 4));
    }
  }
  expect("art/windows.txt:", "EnchantIcon: 99 are shown");
  expect("newcomer.toml:", "NEW_TEXT: EN has no room");
  expect("newcomer.toml:", "MSG_NEW_TOLD: is shown nowhere");
  EXPECT_EQ(untold, "") << testing::PrintToString(faults);
}

}  // namespace
