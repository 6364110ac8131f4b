#include "tests/play/scenes.h"

#include "engine/learnt_names.h"
#include "game/core/classify.h"
#include "game/enemy/enemy_list.h"
#include "game/names/text_id.h"
#include "game/player/logic/grid.h"
#include "game/stage/logic/msg_board.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/tip_window.h"
#include "tests/assets.h"

using namespace game;

namespace {

struct Seen {
  std::string Feature;
  engine::Point Place;
};

/// Where each piece of the interface is, from back to front.
void Survey(const engine::Node& node, std::string feature, std::vector<Seen>& pieces) {
  if (!node.Visible()) return;
  if (const auto* const view = dynamic_cast<const ui::View*>(&node)) feature = view->Design.Name;
  pieces.push_back({feature, node.WorldPlace()});
  for (const engine::Node* child = node.First(); child; child = child->Next()) Survey(*child, feature, pieces);
}

class SceneTest : public testing::TestWithParam<Scene> {};

/// Languages and screens take turns; `picture window` shows each with each.
TEST_P(SceneTest, NoTextIsCutSqueezedOrCovered) {
  RealKit();
  const Scene& scene = GetParam();
  for (std::size_t turn = 0; turn < std::max(scene.Stages.size(), Languages().size()); ++turn) {
    const std::size_t kind = turn % scene.Stages.size();
    const auto language = Languages()[turn % Languages().size()].ID;
    engine::Session session(kScreens[turn % std::size(kScreens)]);
    Stagehand hand(session, RealData(), scene.Stages[kind], language);
    scene.Show(hand, static_cast<int>(kind));
    hand.Pass(0.1f);
    EXPECT_EQ(FlawsOf(session), "") << "kind " << kind << " in " << engine::NameOf(language);
  }
}

/// There a phone has nothing to paint.
TEST(StillSceneTest, WhatWaitsInTheDarkStandsStill) {
  RealKit();
  constexpr std::pair<std::string_view, int> kStill[] = {{"collection", 0}, {"ending", 4}, {"ending", 5}};
  for (const auto& [name, kind] : kStill) {
    const Scene& scene = *std::ranges::find(Scenes(), name, &Scene::Name);
    engine::Session session;
    Stagehand hand(session, RealData(), scene.Stages[0], SystemLanguage::English);
    scene.Show(hand, kind);
    hand.Pass(8);
    session.Draw();
    session.Step();
    session.Draw();
    EXPECT_FALSE(session.Canvas.Changed()) << name << " " << kind;
  }
}

TEST(SignSceneTest, ABoardAnswersAlsoBesideABarredWay) {
  RealKit();
  engine::Session session;
  Stagehand hand(session, RealData(), Stage::ASH_DRIFT_04, SystemLanguage::English);
  const auto& board = hand.Stage.Things.MsgBoard.A;
  hand.Stand(board.Location.X - 1, board.Location.Y);
  constexpr engine::Point kRightEnd{16, 14};
  const engine::Point place = engine::Point{board.Location.ViewX(), board.Location.ViewY()} + kRightEnd;
  session.Tap(session.Screen.Interface.FromScreen(session.Screen.World.ToScreen(place)));
  hand.Pass(0.6f);
  EXPECT_TRUE(hand.UI.TipWindow.Tells(ContentOf(board.Name)));
}

TEST(SignSceneTest, OnlyWhatIsPaintedOnTheNestsWallIsThereToLookAt) {
  RealKit();
  engine::Session session;
  Stagehand hand(session, RealData(), Stage::LOBBY, SystemLanguage::English);
  hand.Drop(1, ItemName::APPLE);  // before the wall, where the second tap falls
  hand.Pass(1);
  const auto& hero = hand.World.Enemies.Target;
  for (const auto& [height, isPainted] : {std::pair{50.f, true}, {6.f, false}}) {
    hand.UI.MessageBox.Close();
    session.Tap(WorldToInterface({hero.ViewX() + kColumnWidth, hero.ViewY() + height}));
    EXPECT_EQ(hand.UI.MessageBox.Tells(engine::Named<TextID>("MSG_NEST_TOLD")), isPainted) << height;
  }
}

TEST_P(SceneTest, AfterAChangeOfSizeItLooksAsIfItHadBegunSo) {
  RealKit();
  const auto shown = [](engine::Point first, engine::Point last) {
    engine::Session session(first);
    Stagehand hand(session, RealData(), GetParam().Stages[0], SystemLanguage::English);
    GetParam().Show(hand, 0);
    session.Screen.Resize(last, {0, 0, last.x, last.y});
    session.Steps(3);
    std::vector<Seen> pieces{{"the camera", {0, session.Screen.World.HalfHeight()}}};
    Survey(session.Screen.Interface, "", pieces);
    return pieces;
  };
  for (const auto& [first, last] : {std::pair(kScreens[2], kScreens[0]), {kScreens[0], kScreens[2]}}) {
    const auto resized = shown(first, last), begun = shown(last, last);
    ASSERT_EQ(resized.size(), begun.size());
    std::map<std::string, float> astray;  // by more than places are rounded
    for (std::size_t i = 0; i < begun.size(); ++i) {
      if (const float by = engine::Length(resized[i].Place - begun[i].Place); by > 1.5f) astray[begun[i].Feature] = by;
    }
    EXPECT_EQ(astray, decltype(astray)()) << "from " << first.y;
  }
}

INSTANTIATE_TEST_SUITE_P(Interface, SceneTest, testing::ValuesIn(Scenes().begin(), Scenes().end()),
                         [](const auto& test) { return test.param.Name; });

}  // namespace
