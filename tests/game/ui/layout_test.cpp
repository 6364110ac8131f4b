#include <regex>

#include "game/ui/widgets/view.h"
#include "tests/assets.h"
#include "tests/world.h"

namespace {

using GameSystem::UI::FeatureLayout;
using GameSystem::UI::Layout;
using GameSystem::UI::Part;
using GameSystem::UI::Text;
using GameSystem::UI::View;

class LayoutTest : public WorldTest {
 protected:
  LayoutTest() { data = RealData(); }

  template <class Look>
  void EachPart(Look look) {
    for (const auto& [name, feature] : ui.Layout.All()) Each(name, feature.Parts, look);
  }

 private:
  template <class Look>
  void Each(const std::string& feature, const std::vector<Part>& parts, Look look) {
    for (const Part& part : parts) {
      look(feature + " " + part.Name, part);
      Each(feature, part.Parts, look);
    }
  }
};

TEST_F(LayoutTest, EveryFeatureCanBeShownWithAllItsPictures) {
  engine::TakeLog();
  for (const auto& [name, feature] : ui.Layout.All()) {
    View view(screen.Interface, name);
    for (const auto& [state, _] : feature.States) view.State(state, true);
    for (const auto& [move, _] : feature.Moves) view.Play(move, 0.1f);
    Frames(10);
    const std::string log = engine::TakeLog();
    EXPECT_EQ(log.find("error"), log.npos) << name << "\n" << log;
  }
}

/// A finger needs 14 units. What lies on the ground in a row may be smaller.
TEST_F(LayoutTest, NothingIsTooSmallForAFinger) {
  EachPart([](const std::string& name, const Part& part) {
    const bool pressed = part.Kind == "button" || part.Kind == "hit" || part.Kind == "slider";
    if (!pressed || part.Says("full") || name.find("TakeDrop") != name.npos) return;
    const engine::Point room = part.Room().Size();
    EXPECT_GE(std::min(room.x, room.y), 14) << name;
  });
}

/// In no language does a text need more than a squeeze.
TEST_F(LayoutTest, EveryTextHasItsRoom) {
  EachPart([this](const std::string& name, const Part& part) {
    if (part.Text == ENUM::TextID::NONE) return;
    const auto tag = std::ranges::find(data.TextTag, part.Text, &DataAsset_TextTag::TEXT_ID);
    ASSERT_NE(tag, data.TextTag.end()) << name;
    for (std::string text : tag->Text) {
      text = std::regex_replace(text, std::regex("@"), "50");  // numbers come into these places
      text = std::regex_replace(text, std::regex("#"), "20");
      text = std::regex_replace(text, std::regex(":"), "\n");
      Text label(screen.Interface, part, {});
      label.Write(text);
      constexpr float kSqueeze = 0.94f;
      EXPECT_GT(label.Scale().x, kSqueeze) << name << ": " << text;
    }
  });
}

}  // namespace
