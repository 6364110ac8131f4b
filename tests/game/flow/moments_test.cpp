// Whoever has a phone ends the program in the middle of anything.

#include "engine/learnt_names.h"
#include "game/names/combat.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/recast.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/skillet.h"
#include "next_day.h"
#include "tests/game/game_test.h"
#include "tests/play/thumbs.h"

using namespace game;

namespace {

using enum FlowState;

constexpr auto kThrow = engine::Named<PlayersAbility>("Javelin_BunNageR3");
constexpr ItemName kThings[] = {ItemName::CLAYMORE, ItemName::CATANA_DANDARA, ItemName::SKILLET, ItemName::JAVELIN};

/// With `LONG` in the environment, a thousand moments and three whole games; otherwise a hundred moments.
bool IsLong() { return getenv("LONG"); }

class MomentsTest : public GameTest {
 protected:
  /// He stands there with his things, of which all but the first are sooty, and with nothing else in the world.
  void Prepare(Stage where) {
    Start(where);
    Logic().LeftThings.Load({});
    Logic().DropItems.RemoveAll();
    Logic().Things.Skillet.RemoveSkillet();
    auto& chest = Logic().Things.Chest;
    chest.ItemData = {};
    if (chest.Location.Exists())
      Player().Grid.Enter(chest.Location.X, chest.Location.Y, chest.Location.FieldIndex, true);
    auto& bag = Player().Inventory.ItemBox;
    for (std::size_t i = 0; i < std::size(kThings); ++i) {
      const Gift gift = kThings[i] == ItemName::SKILLET ? Gift::SKILLET : Gift::ATK_S1;
      bag[i] = {Logic().NewItem(kThings[i], i == 0 ? 0 : 20, 0, {gift}), EquipState::NONE, true};
    }
    bag[4] = {Logic().NewItem(ItemName::CURRY), EquipState::NONE, true};
    bag[0].EquipState = EquipState::MAIN;
    ASSERT_EQ(Player().Equip(3), player::Equipped::IN_HAND);
    Player().Recast.Shorten(kThrow, 99);
  }

  void ThrowOut(int box) {
    ASSERT_TRUE(Player().ThrowItem(box, player::Throw::DOWN));
    session.Steps(20);
  }
  void CookAndPutAway() {
    for (const int box : {2, 4, 1}) ThrowOut(box);
    ASSERT_TRUE(Player().PutAwaySkillet());
  }

  /// Each of his things, wherever it is.
  void ExpectOneOfEach(const std::string& moment) {
    const auto things = ThingsIn(*root);
    for (const ItemName name : kThings) {
      EXPECT_EQ(
          std::ranges::count_if(things, [&](const auto& thing) { return thing.starts_with(engine::NameOf(name)); }), 1)
          << moment << ": " << engine::NameOf(name);
    }
  }
};

TEST_F(MomentsTest, WhateverHeDoesEachThingIsInOnePlaceTheNextDay) {
  const struct {
    const char* He;
    std::function<void()> Begins;
    int Steps;
    Stage Where = Stage::FOREST_02;
  } kChanges[] = {
      {"falls", [&] { Fall(true); }, 400},
      {"gets up", [&] { Die(true), Player().FlowRequests.Retry.ChooseHere(); }, 200},
      {"falls, and goes home",
       [&] {
         Player().Inventory.ItemBox[3].ItemData.Soot(0);  // a plain weapon that has fallen would not wait for him
         Die(true), Player().FlowRequests.Retry.ChooseLobby();
       },
       300},
      {"leaves", [&] { Player().FlowRequests.Stage.Set(Stage::FOREST_03); }, 200},
      {"leaves, and his pan comes along",
       [&] { ThrowOut(2), ThrowOut(1), Player().FlowRequests.Stage.Set(Stage::FOREST_03); }, 200},
      {"warps", [&] { Player().Warp.Start(Stage::LOBBY); }, 600},
      {"throws his javelin", [&] { ASSERT_TRUE(Player().StartAction(kThrow)); }, 120},
      {"throws his javelin and goes",
       [&] {
         ASSERT_TRUE(Player().StartAction(kThrow));
         session.Steps(60);
         Player().FlowRequests.Stage.Set(Stage::FOREST_03);
       },
       200},
      {"carries the sword of the void",
       [&] {
         Player().Inventory.InHand().ItemData = Logic().NewItem(ItemName::JAVELIN, 0, 0, {Gift::VOID_MASK});
         Player().TakeVoidSword();
       },
       40, Stage::VOID_02},
      {"eats", [&] { ASSERT_TRUE(Player().Eat(4)); }, 40},
      {"puts his pan away", [&] { CookAndPutAway(); }, 40},
      {"fills his chest", [&] { ASSERT_TRUE(Player().ThrowItem(1, player::Throw::DOWN)); }, 20, Stage::LOBBY},
      {"empties his chest",
       [&] {
         ThrowOut(1);
         const auto& grid = Player().Grid;
         ASSERT_TRUE(Logic().TakeFromChest(0, grid.X(), grid.Y(), grid.FieldIndex()));
       },
       40, Stage::LOBBY}};
  const int moments = IsLong() ? 100 : 8;
  for (const auto& [he, begins, steps, where] : kChanges) {
    Prepare(where);
    begins();
    for (int step = 0, next = 0; step < steps; ++step, session.Steps(1)) {
      if (step < next) continue;
      next += std::max(steps / moments, 1);
      const std::string moment = std::string("he ") + he + ", step " + std::to_string(step);
      ExpectOneOfEach(moment);
      ExpectTheSameNextDay(session, *root, moment);
      if (HasFailure()) return;
    }
  }
}

/// For a while he has left one stage, and the next one is not there yet.
TEST_F(MomentsTest, WhatHeThrowsOnHisWayIsNotLost) {
  for (int step = 30; step < 46; ++step) {
    Prepare(Stage::FOREST_02);
    Player().FlowRequests.Stage.Set(Stage::FOREST_03);
    session.Steps(step);
    Player().ThrowItem(2, player::Throw::DOWN);
    ASSERT_GE(StepsTo(WAIT_FIELD), 0);
    ExpectOneOfEach("thrown in step " + std::to_string(step));
  }
}

TEST_F(MomentsTest, NorIsAnythingLostInAWholeStory) {
  if (!IsLong()) GTEST_SKIP() << "LONG=1 plays three games";
  for (const Story story : {Story::SWORD, Story::MASK, Story::THREAD}) {
    BeginAnew(static_cast<unsigned>(story));
    Thumbs thumbs(session, *root, Skill::PERSON, story);
    for (int step = 0; !thumbs.IsDone() && !thumbs.IsStuck() && !HasFailure(); ++step) {
      thumbs.Step();
      if (step % 97 == 0) ExpectTheSameNextDay(session, *root, thumbs.Report());
    }
  }
}

}  // namespace
