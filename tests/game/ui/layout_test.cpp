#include <regex>

#include "engine/file.h"
#include "game/ui/widgets/item_button.h"
#include "game/ui/widgets/slider.h"
#include "game/ui/widgets/view.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

namespace {

using ui::Layout;
using ui::LayoutPart;
using ui::Text;
using ui::View;

class LayoutTest : public WorldTest {
 protected:
  LayoutTest() { TakeRealData(); }

  template <class Look>
  void EachPart(Look look) {
    for (const auto& [name, feature] : Layout::Get().All()) Each(name, feature.Parts, look);
  }

 private:
  template <class Look>
  void Each(const std::string& feature, const std::vector<LayoutPart>& parts, Look look) {
    for (const LayoutPart& part : parts) {
      look(feature + " " + part.Name, part);
      Each(feature, part.Parts, look);
    }
  }
};

TEST_F(LayoutTest, EveryFeatureCanBeShownWithAllItsPictures) {
  engine::TakeLog();
  for (const auto& [name, feature] : Layout::Get().All()) {
    View view(screen.Interface, name);
    for (const auto& [state, _] : feature.States) view.State(state, true);
    for (const auto& [move, _] : feature.Moves) view.Play(move, 0.1f);
    Frames(10);
    const std::string log = engine::TakeLog();
    EXPECT_EQ(log.find("error"), log.npos) << name << "\n" << log;
  }
}

TEST_F(LayoutTest, ASizeStaysWhenAnotherTextIsWritten) {
  View view(screen.Interface, "ItemDetailWindow");
  Text& name = view.Get<Text>("Name");
  name.Sized(2);
  name.Write("A");
  EXPECT_EQ(name.Scale().y, 2);
}

TEST_F(LayoutTest, AFingerThatTapsComesDownAsItGetsSmaller) {
  View view(screen.Interface, "TapHint");
  const auto& finger = view.Get<ui::Pic>("Finger");
  view.Play("TAP", 1);
  const float away = finger.Y(), size = finger.Scale().y;
  Frames(18);
  EXPECT_EQ(finger.Y(), away + 5);
  EXPECT_LT(finger.Scale().y, size);
}

TEST_F(LayoutTest, AMissingPartIsToldOnceAndTheRestIsShown) {
  View view(screen.Interface, "ItemDetailWindow");
  engine::TakeLog();
  for (int i = 0; i < 2; ++i) {
    view.Get<Text>("Lost").Write("?");
    view.Get("Lost").Visible(true);
    Frames(1);
  }
  const std::string log = engine::TakeLog();
  EXPECT_TRUE(std::regex_search(log, std::regex("^error: windows.txt:[0-9]+: the layout lacks the part Lost\n")))
      << log;
  EXPECT_EQ(log.find("Lost"), log.rfind("Lost"));

  view.Get<ui::Pic>("Lost").Show("heart");
  view.Get<ui::Paper>("Lost").Corners(1);
  view.Get<ui::Button>("Lost").Touch.On(true);
  view.Get<ui::Gauge>("Lost").Value(1);
  view.Get<ui::Slider>("Lost").Value(1);
  view.Get<engine::TouchArea>("Lost").On(true);
  EXPECT_EQ(engine::TakeLog(), "");
  view.Get<ui::Pic>("Name").Show("heart");
  view.Get<ui::ItemButton>("Name").OnPointerUp();
  EXPECT_TRUE(std::regex_search(engine::TakeLog(), std::regex("^error: .*: another kind of part is called Name\n$")));
  view.In("Lost").Get<ui::Digits>("Within").Write(7);
  view.Design.Find("Lost")->Spot(0);
  view.State("LOST", true);
  view.Play("LOST", 1);
  const std::string more = engine::TakeLog();
  EXPECT_EQ(std::ranges::count(more, '\n'), 4) << more;
}

TEST_F(LayoutTest, AWordThatChangesNothingIsToldWithItsLine) {
  const std::filesystem::path folder = engine::PrivateFolder() / "layout";
  std::filesystem::create_directories(folder);
  engine::WriteFile(folder / "windows.txt",
                    "== Old mid\n"
                    "  text TAG 0,0 48@6 OPTION_TITLE_BGM\n"
                    "== New mid like=Old TAG=OPTION_TITLE_SE\n"
                    "== Newer mid like=Old TGA=OPTION_TITLE_SE\n"
                    "== Newest mid\n"
                    "  gauge Bar 0,0 9x2 #ffffff #ffffff #ffffff\n"
                    "  when low Bar.fill=#ff0000\n");
  engine::TakeLog();
  const Layout layout(Layout::Get().Data, folder);
  EXPECT_EQ(engine::TakeLog(),
            "error: windows.txt:4: Old has no part TGA\n"
            "error: windows.txt:7: \"Bar.fill=#ff0000\" changes nothing\n");
}

/// A finger needs 14 units. What lies on the ground in a row may be smaller.
TEST_F(LayoutTest, NothingIsTooSmallForAFinger) {
  EachPart([](const std::string& name, const LayoutPart& part) {
    const bool pressed = part.Kind == "button" || part.Kind == "hit" || part.Kind == "slider";
    if (!pressed || part.Says("full") || name.find("TakeDrop") != name.npos) return;
    const engine::Point room = part.Room().Size();
    EXPECT_GE(std::min(room.x, room.y), 14) << name;
  });
}

}  // namespace
