#include "engine/window.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <chrono>
#include <functional>

#include "engine/program.h"

namespace engine {
namespace {

/// A window on SDL's blind display, which is 768 pixels high and makes no picture wait. One area fills its screen.
class BlindWindowTest : public testing::Test {
 protected:
  BlindWindowTest() {
    window.OnPicture.To<&BlindWindowTest::Next>(*this);
    window.OnAway.To<&BlindWindowTest::Away>(*this);
    area.OnPress.To<&BlindWindowTest::Press>(*this);
    area.OnRelease.To<&BlindWindowTest::Release>(*this);
    area.OnEnd.To<&BlindWindowTest::End>(*this);
    area.OnClick.To<&BlindWindowTest::Click>(*this);
  }
  static void SetUpTestSuite() { SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "dummy", SDL_HINT_OVERRIDE); }
  static void TearDownTestSuite() { SDL_ResetHint(SDL_HINT_VIDEODRIVER); }

  /// One deed before each picture; then the window is closed.
  void Run(std::vector<std::function<void()>> deeds) {
    deeds_ = std::move(deeds);
    window.Run(program);
  }
  static void Send(SDL_Event event) { SDL_PushEvent(&event); }
  static void Change(SDL_WindowEventID change) {
    Send({.window = {.type = SDL_WINDOWEVENT, .event = static_cast<Uint8>(change)}});
  }
  static void Mouse(Uint32 type, int x, int y) {
    Send({.button = {.type = type, .button = SDL_BUTTON_LEFT, .x = x, .y = y}});
  }
  static SDL_Window* Find() {
    Uint32 id = 1;
    while (!SDL_GetWindowFromID(id)) ++id;
    return SDL_GetWindowFromID(id);
  }
  static void Resize(int width, int height) { SDL_SetWindowSize(Find(), width, height); }
  static Uint32& Pixel() { return *static_cast<Uint32*>(SDL_GetWindowSurface(Find())->pixels); }

  Window window{"test", {540, 960}};
  Program program{window.Size()};
  TouchArea area{program.Screen.Interface, {160, 400}};
  std::string log;

 private:
  void Next() { done_ < deeds_.size() ? deeds_[done_++]() : Send({.type = SDL_QUIT}); }
  void Away(bool away) {
    log += away ? "away " : "back ";
    if (away) Change(SDL_WINDOWEVENT_RESTORED);
  }
  void Press(const Touch& touch) {
    log += std::to_string(std::lround(touch.Now.x)) + "," + std::to_string(std::lround(touch.Now.y)) + " ";
  }
  void Release(const Touch&) { log += "release "; }
  void End(const Touch&) { log += "end "; }
  void Click(const Touch&) { log += "click "; }

  std::vector<std::function<void()>> deeds_;
  std::size_t done_ = 0;
};

TEST_F(BlindWindowTest, FitsOnItsDisplayAndStaysUprightWhenItIsWide) {
  EXPECT_LT(window.Size().y, 768);
  Run({[] { Resize(600, 300); }, [] { Mouse(SDL_MOUSEBUTTONDOWN, 210, 280); },
       [] { Mouse(SDL_MOUSEBUTTONUP, 210, 280); }});
  EXPECT_EQ(program.Screen.Size(), (Point{250, 300}));
  EXPECT_EQ(log, "35,20 release end click ");
}

TEST_F(BlindWindowTest, NoFingerStaysDownWhenThePlayerTurnsAway) {
  const auto press = [] { Mouse(SDL_MOUSEBUTTONDOWN, 10, 280); };
  Run({[] { Resize(200, 300); }, press, [] { Change(SDL_WINDOWEVENT_FOCUS_LOST); }, press,
       [] { Change(SDL_WINDOWEVENT_MINIMIZED); }, press, press});
  EXPECT_EQ(log, "10,20 end 10,20 away back end 10,20 end 10,20 ");
}

TEST_F(BlindWindowTest, DrawsNoMorePicturesThanThereAreSteps) {
  std::vector<std::function<void()>> deeds(12, [] {});
  deeds[0] = [] { Resize(160, 240); };
  const auto before = std::chrono::steady_clock::now();
  Run(deeds);
  EXPECT_GE(std::chrono::steady_clock::now() - before, std::chrono::milliseconds(200));
  EXPECT_GE(program.Loop.GameTime(), 0.2);
}

TEST_F(BlindWindowTest, AStillPictureIsDrawnOnlyWhereSomethingMayHaveClearedIt) {
  constexpr Uint32 kStain = 0x123456;
  Uint32 before = 0, after = 0;
  Run({[] { Resize(160, 240); }, [] {}, [] { Pixel() = kStain; },
       [&] {
         before = Pixel();
         Change(SDL_WINDOWEVENT_EXPOSED);
       },
       [] {}, [&] { after = Pixel(); }});
  EXPECT_EQ(before, kStain);
  EXPECT_NE(after, kStain);
}

}  // namespace
}  // namespace engine
