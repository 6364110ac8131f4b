#include "engine/log.h"
#include "engine/random.h"
#include "tests/game/game_test.h"
#include "tests/play/thumbs.h"

namespace {

using ENUM::Stage;

struct Evening {
  const char* Name;
  Skill Player;
  int MostMinutes;
  int MostDeaths;
};

class EveningTest : public GameTest, public testing::WithParamInterface<Evening> {};

/// From the title through the drift, past its keeper and the nest, to the other side of the forest's fire.
TEST_P(EveningTest, HeComesPastTheFire) {
  for (const unsigned seed : {1u, 2u, 3u}) {
    root.reset();
    for (const auto& file : std::filesystem::directory_iterator(session.Files())) std::filesystem::remove_all(file);
    engine::SeedRandom(seed);
    root = std::make_unique<GameSystem::ComponentRoot>(RealData());
    Thumbs thumbs(session, *root, GetParam().Player);
    for (int second = 0; second < GetParam().MostMinutes * 60 && StageNow() != Stage::FOREST_08; ++second) {
      for (int step = 0; step < 60; ++step) thumbs.Step();
      const std::string log = engine::TakeLog();
      ASSERT_EQ(log.find("error: "), log.npos) << log;
    }
    EXPECT_EQ(StageNow(), Stage::FOREST_08) << "seed " << seed << ": " << thumbs.Report();
    EXPECT_LE(thumbs.Deaths(), GetParam().MostDeaths) << "seed " << seed;
  }
}

INSTANTIATE_TEST_SUITE_P(Players, EveningTest,
                         testing::Values(Evening{"Beginner", Skill::BEGINNER, 12, 3},
                                         Evening{"Hurried", Skill::HURRIED, 12, 5},
                                         Evening{"Good", Skill::GOOD, 12, 0}),
                         [](const auto& one) { return one.param.Name; });

}  // namespace
