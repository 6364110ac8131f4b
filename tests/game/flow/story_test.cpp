#include "engine/random.h"
#include "tests/game/game_test.h"
#include "tests/play/thumbs.h"

namespace {

using enum ENUM::Schedule;
using ENUM::Enchant;
using ENUM::ItemName;
using ENUM::Stage;

/// A new game each, played by a good player from its title to one of its endings. Nothing but his thumbs touches it.
/// SEED=7 plays it with other luck; `picture story` shows it.
class StoryTest : public GameTest {
 protected:
  testing::AssertionResult PlayUntil(const std::function<bool()>& isThere) {
    while (!isThere()) {
      if (thumbs->IsStuck()) return testing::AssertionFailure() << "he is stuck: " << thumbs->Report();
      thumbs->Step();
    }
    return testing::AssertionSuccess();
  }

  testing::AssertionResult Play(Story story, ENUM::Schedule ending) {
    const char* const seed = getenv("SEED");
    engine::SeedRandom(seed ? static_cast<unsigned>(std::stoul(seed)) : 1);
    root = std::make_unique<GameSystem::ComponentRoot>(RealData());
    thumbs.emplace(session, *root, Skill::GOOD, story);
    return PlayUntil([&] { return root->Flow.GetSchedule() == ending; });
  }

  std::vector<ItemName> Carried() {
    std::vector<ItemName> names;
    for (const auto& box : Player().Inventory.ItemBox) names.push_back(box.ItemData.ItemName());
    return names;
  }

  void ExpectNewWorld(int completed, const std::vector<ItemName>& carried) {
    EXPECT_EQ(StageNow(), Stage::ASH_DRIFT_01);
    EXPECT_TRUE(Logic().Primary.StartPoint.Location.OnStand(Player()));
    EXPECT_EQ(Logic().Primary.Infomation.ComplatedGameCount, completed);
    EXPECT_EQ(Logic().StageObject.WarpMemory.ToCountMemoried(), 1);
    EXPECT_FALSE(Player().TrackUsagiLink.RemovedThisWorld());
    EXPECT_EQ(Carried(), carried);
    EXPECT_FALSE(root->UI.Button_CarryVoid.IsCreated());
    for (const auto& slot : root->World2D.PhantomObject.Enemy.EnemyList) EXPECT_FALSE(slot.Logic.OverwriteLockID);
    using GameSystem::World2D::Stage::Logic::RespawnTable::KillState;
    for (const auto& row : Logic().RespawnTable.TableList) {
      EXPECT_EQ(row.State(), KillState::INITIAL) << row.RespawnID();
    }
  }

  /// All is in its place, also after a night's sleep; and the drift can be played once more, with its keeper.
  void ExpectNextCycle(int completed) {
    const std::vector<ItemName> carried = Carried();
    ASSERT_TRUE(PlayUntil([&] { return root->Flow.GetSchedule() == WAIT_FIELD; }));
    ExpectNewWorld(completed, carried);

    session.Release({});
    thumbs.reset();
    root.reset();
    root = std::make_unique<GameSystem::ComponentRoot>(RealData());
    ASSERT_GE(StepsTo(WAIT_FIELD), 0);
    ExpectNewWorld(completed, carried);

    thumbs.emplace(session, *root, Skill::GOOD);
    ASSERT_TRUE(PlayUntil([&] { return thumbs->Foe() && thumbs->Foe()->ID() == ENUM::Enemy::BOSS_ASHDRIFT_CLAYMORE; }));
    ASSERT_TRUE(PlayUntil([&] { return StageNow() == Stage::LOBBY; }));
    const auto isRabbit = [](const auto& box) { return box.ItemData.ToHas(Enchant::USAGI_LINK); };
    EXPECT_EQ(std::ranges::count_if(Player().Inventory.ItemBox, isRabbit), 1) << "no second one lay on the grave";
  }

  std::optional<Thumbs> thumbs;
};

TEST_F(StoryTest, ToTheLastSword) {
  ASSERT_TRUE(Play(Story::SWORD, ENDING_LAST_PULL_SWORD));
  ExpectNextCycle(1);
}

TEST_F(StoryTest, ToTheMaskOfTheVoid) {
  ASSERT_TRUE(Play(Story::MASK, ENDING_KILL_VOID_SWORD));
  ExpectNextCycle(0);
}

TEST_F(StoryTest, ToTheEndOfTheThread) {
  ASSERT_TRUE(Play(Story::THREAD, ENDING_BREAK_VOID_SWORD));
  session.Steps(60 * 60);
  EXPECT_TRUE(root->UI.Ending_LastBreakSword.IsCreated());
  EXPECT_EQ(root->Flow.GetSchedule(), ENDING_BREAK_VOID_SWORD) << "this ending never ends";
}

}  // namespace
