#include <optional>
#include <random>

#include "engine/application.h"
#include "engine/random.h"
#include "tests/game/game_test.h"

using namespace game;

namespace {

using engine::Point;

/// Three fingers touch whatever can be touched just now, wherever that leads; now and then the program ends.
class AnyTouchTest : public GameTest, public testing::WithParamInterface<Stage> {
 protected:
  static void Gather(const engine::Node& node, std::vector<Point>& places) {
    if (!node.Visible()) return;
    const auto* const area = dynamic_cast<const engine::TouchArea*>(&node);
    if (area && area->On()) places.push_back(area->WorldPlace());
    for (const engine::Node* child = node.First(); child; child = child->Next()) Gather(*child, places);
  }

  void Touch(int finger) {
    auto& place = down_[static_cast<std::size_t>(finger)];
    if (place) {
      const Point end = *std::exchange(place, {}) + (chance_() % 3 == 0 ? Point{40, 0} : Point{});
      session.Move(end, finger);
      session.Steps(2);
      return session.Release(end, finger);
    }
    std::vector<Point> places;
    Gather(session.Screen.Interface, places);
    if (!places.empty()) session.Press(place.emplace(places[chance_() % places.size()]), finger);
  }

  void Reopen() {
    engine::CancelQuit();
    for (int finger = 0; finger < 3; ++finger) {
      if (down_[static_cast<std::size_t>(finger)]) Touch(finger);
    }
    Restart();
    ASSERT_GE(StepsTo(FlowState::WAIT_FIELD), 0);
  }

  std::mt19937 chance_{static_cast<unsigned>(GetParam())};
  std::array<std::optional<Point>, 3> down_;
};

TEST_P(AnyTouchTest, LeadsToNoFaultAndTheGameGoesOn) {
  engine::SeedRandom(1);
  Start(GetParam());
  engine::TakeLog();
  for (int turn = 0; turn < 1500 && !HasFatalFailure(); ++turn) {
    if (chance_() % 50 == 0) session.Screen.PressBack();
    Touch(static_cast<int>(chance_() % 3));
    session.Steps(chance_() % 4 == 0 ? 80 : static_cast<int>(chance_() % 8));
    const std::string log = engine::TakeLog();
    ASSERT_EQ(log.find("error: "), std::string::npos) << turn << ": " << log;
    if (engine::QuitAsked() || chance_() % 200 == 0) Reopen();
  }
}

INSTANTIATE_TEST_SUITE_P(Lands, AnyTouchTest,
                         testing::Values(Stage::LOBBY, Stage::ASH_DRIFT_05, Stage::FOREST_06, Stage::TOWER_17));

}  // namespace
