#include "tests/play/scenes.h"

#include "tests/assets.h"
#include "tests/world.h"

namespace {

class SceneTest : public testing::TestWithParam<Scene> {};

/// Languages and screens take turns; `picture window` shows each with each.
TEST_P(SceneTest, NoTextIsCutSqueezedOrCovered) {
  TrialKit();
  const Scene& scene = GetParam();
  for (std::size_t turn = 0; turn < std::max(scene.Stages.size(), std::size(kLanguages)); ++turn) {
    const std::size_t kind = turn % scene.Stages.size();
    const auto language = kLanguages[turn % std::size(kLanguages)];
    engine::Session session(kScreens[turn / 2 % std::size(kScreens)]);
    Stagehand hand(session, RealData(), scene.Stages[kind], language);
    scene.Show(hand, static_cast<int>(kind));
    hand.Pass(0.1f);
    EXPECT_EQ(FlawsOf(session), "") << "kind " << kind << " in " << engine::NameOf(language);
  }
}

INSTANTIATE_TEST_SUITE_P(Interface, SceneTest, testing::ValuesIn(Scenes().begin(), Scenes().end()),
                         [](const auto& test) { return test.param.Name; });

}  // namespace
