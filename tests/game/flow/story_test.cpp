#include "cycle_test.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/player/logic/player_logic.h"
#include "game/ui/windows/eye_ending.h"
#include "tests/play/diary.h"
#include "tests/play/thumbs.h"

using namespace game;

namespace {

using enum FlowState;

/// A new game each, played by a good player from its title to one of its endings. Nothing but his thumbs touches it.
/// SEED=7 plays it with other luck; `picture story` shows it.
class StoryTest : public CycleTest {
 protected:
  testing::AssertionResult PlayUntil(const std::function<bool()>& isThere) {
    while (!isThere()) {
      if (thumbs->IsStuck()) return testing::AssertionFailure() << "he is stuck: " << thumbs->Report();
      thumbs->Step();
      const std::string log = engine::TakeLog();
      if (log.find("error: ") != log.npos) return testing::AssertionFailure() << log << thumbs->Report();
    }
    return testing::AssertionSuccess();
  }

  testing::AssertionResult Play(Story story, FlowState ending) {
    engine::TakeLog();
    const char* const seed = getenv("SEED");
    BeginAnew(seed ? static_cast<unsigned>(std::stoul(seed)) : 1);
    thumbs.emplace(session, *root, Skill::GOOD, story);
    return PlayUntil([&] { return thumbs->IsDone() && root->Flow.State() == ending; });
  }

  /// He keeps what he carried; and the drift can be played once more, with its keeper.
  void ExpectNextCycle(int completed) {
    const std::vector<ItemName> carried = Carried();
    ASSERT_TRUE(PlayUntil([&] { return root->Flow.State() == WAIT_FIELD; }));
    EXPECT_EQ(Carried(), carried);
    session.Release({});
    thumbs.reset();
    ASSERT_NO_FATAL_FAILURE(ExpectNewWorld(completed));

    thumbs.emplace(session, *root, Skill::GOOD);
    ASSERT_TRUE(PlayUntil([&] { return thumbs->Foe() && thumbs->Foe()->ID() == Enemy::BOSS_ASHDRIFT_CLAYMORE; }));
    ASSERT_TRUE(PlayUntil([&] { return StageNow() == Stage::LOBBY; }));
    const auto isRabbit = [](const auto& box) { return box.ItemData.Has(Gift::USAGI_LINK); };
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
  EXPECT_TRUE(root->UI.EyeEnding.IsOpen());
  EXPECT_EQ(root->Flow.State(), ENDING_BREAK_VOID_SWORD) << "this ending never ends";
}

/// With `LONG` in the environment; `EveningTest` has a sample of it.
TEST(PersonTest, ReachesEachEndingAndFallsOnTheWay) {
  if (!getenv("LONG")) GTEST_SKIP() << "LONG=1 plays fifteen games";
  RealKit();  // without a fixture nobody has read the pictures yet
  int games = 0, deaths = 0;
  for (const Story story : {Story::SWORD, Story::MASK, Story::THREAD}) {
    for (const unsigned seed : {1u, 2u, 3u, 4u, 5u}) {
      engine::Session session;
      const Diary diary = Live(session, RealData(), Skill::PERSON, story, seed);
      EXPECT_TRUE(diary.IsWhole) << static_cast<int>(story) << ", seed " << seed;
      EXPECT_LE(diary.Deaths(), 20) << static_cast<int>(story) << ", seed " << seed;
      deaths += diary.Deaths();
      ++games;
    }
  }
  EXPECT_GE(deaths, 5 * games);
}

}  // namespace
