#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "engine/instance.h"
#include "engine/program.h"

namespace engine {
namespace {

/// Writes down what its area feels, as "press release end click".
class Key {
 public:
  Key(Node& parent, std::string& log, std::string name, Point place)
      : Area(parent, {20, 20}, place), log_(log), name_(std::move(name)) {
    Area.OnPress.To<&Key::Press>(*this);
    Area.OnDrag.To<&Key::Drag>(*this);
    Area.OnRelease.To<&Key::Release>(*this);
    Area.OnEnd.To<&Key::End>(*this);
    Area.OnClick.To<&Key::Click>(*this);
  }

  TouchArea Area;

 private:
  void Press(const Touch&) { log_ += name_ + "press "; }
  void Drag(const Touch& touch) {
    log_ += name_ + std::to_string(static_cast<int>(touch.Now.x - touch.Pressed.x)) + " ";
  }
  void Release(const Touch&) { log_ += name_ + "release "; }
  void End(const Touch&) { log_ += name_ + "end "; }
  void Click(const Touch&) { log_ += name_ + "click "; }

  std::string& log_;
  std::string name_;
};

/// A screen on which a unit is a pixel.
class TouchTest : public testing::Test {
 protected:
  std::string Step() {
    log.clear();
    program.Step();
    return log;
  }

  Program program{{160, 200}};
  Fingers& fingers = program.Screen.Fingers;
  std::string log;
  Key a{program.Screen.Interface, log, "a", {0, 0}}, b{program.Screen.Interface, log, "b", {15, 0}};
};

TEST_F(TouchTest, TheTopmostAreaThatIsOnTakesThePress) {
  const Point both{87, 100};
  b.Area.Alpha(0);  // nobody sees an area, so only the alpha of what it hangs under counts
  fingers.Press(1, both);
  fingers.Release(1, both);
  EXPECT_EQ(Step(), "bpress brelease bend bclick ");
  b.Area.On(false);
  fingers.Press(1, both);
  fingers.Release(1, {0, 0});
  EXPECT_EQ(Step(), "apress arelease aend ") << "left it: no click";
  a.Area.Visible(false);
  fingers.Press(1, both);
  EXPECT_EQ(Step(), "");
}

TEST_F(TouchTest, WhatHasFadedIsNotTouched) {
  const Point onBoth{87, 100};
  Node sheet(program.Screen.Interface);
  Key cover(sheet, log, "cover", {0, 0});
  for (const auto& [alpha, felt] : {std::pair(1.f, "coverpress "), {0.7f, "coverpress "}, {0.5f, "bpress "}}) {
    sheet.Alpha(alpha);
    fingers.Press(1, onBoth);
    EXPECT_EQ(Step().substr(0, log.find(' ') + 1), felt) << alpha;
    fingers.LoseAll();
    Step();
  }
}

TEST_F(TouchTest, AFingerBelongsToTheAreaThatItPressed) {
  fingers.Press(1, {80, 100});
  fingers.Press(2, {100, 100});
  EXPECT_EQ(Step(), "apress bpress ");
  fingers.Move(1, {100, 100});
  fingers.Move(1, {101, 100});
  fingers.Move(2, {99, 100});
  fingers.Release(1, {101, 100});
  EXPECT_EQ(Step(), "a20 a21 b-1 arelease aend ");
}

TEST_F(TouchTest, AnAreaThatLosesItsFingerIsNotReleased) {
  const Point onKey{80, 150};
  Node sheet(program.Screen.Interface);
  Key key(sheet, log, "key", {0, 50});
  const std::pair<const char*, std::function<void()>> kWays[] = {{"the system takes it", [&] { fingers.LoseAll(); }},
                                                                 {"switched off", [&] { key.Area.On(false); }},
                                                                 {"hidden", [&] { key.Area.Visible(false); }},
                                                                 {"with its sheet", [&] { sheet.Visible(false); }}};
  for (const auto& [way, lose] : kWays) {
    fingers.Press(1, onKey);
    EXPECT_EQ(Step(), "keypress ") << way;
    lose();
    fingers.Release(1, onKey);
    EXPECT_EQ(Step(), "keyend ") << way;
    key.Area.On(true);
    key.Area.Visible(true);
    sheet.Visible(true);
  }
}

TEST_F(TouchTest, ARemovedAreaFeelsNothingMore) {
  Instance<Key> window;
  window.Make(program.Screen.Interface, log, "w", Point{0, 50});
  fingers.Press(1, {80, 150});
  EXPECT_EQ(Step(), "wpress ");
  window.Remove();
  fingers.Release(1, {80, 150});
  EXPECT_EQ(Step(), "");
}

TEST_F(TouchTest, TheBackKeyAndChangesOfTheScreenCountForOneStep) {
  program.Screen.PressBack();
  program.Screen.Resize({320, 400}, {0, 10, 320, 380});
  EXPECT_FALSE(program.Screen.BackPressed());
  Step();
  EXPECT_TRUE(program.Screen.BackPressed() && program.Screen.Changed());
  EXPECT_EQ(program.Screen.SafeArea().bottom, 10);
  Step();
  EXPECT_FALSE(program.Screen.BackPressed() || program.Screen.Changed());
}

}  // namespace
}  // namespace engine
