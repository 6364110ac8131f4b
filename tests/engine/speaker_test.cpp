#include <SDL.h>
#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/file.h"
#include "engine/log.h"
#include "engine/sound.h"

namespace engine {
namespace {

/// SDL's device that plays into a file.
class SpeakerTest : public testing::Test {
 protected:
  SpeakerTest() { SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "disk", SDL_HINT_OVERRIDE); }
  ~SpeakerTest() override {
    SDL_ResetHint(SDL_HINT_AUDIODRIVER);
    unsetenv("SDL_DISKAUDIOFILE");
  }
  static void PlayInto(const std::filesystem::path& file) { setenv("SDL_DISKAUDIOFILE", file.c_str(), true); }

  Loop loop;
};

TEST_F(SpeakerTest, ALostDeviceIsOpenedAgain) {
  Sound sound;
  PlayInto("/dev/full");
  sound.OpenSpeaker();
  const std::filesystem::path next = PrivateFolder() / "heard";
  PlayInto(next);
  SDL_Event another{.type = SDL_AUDIODEVICEREMOVED};  // of a device that nobody has opened; SDL reports those, too
  for (int wait = 0; wait < 2000 && ReadFile(next).value_or("").empty(); ++wait) {
    SDL_PushEvent(&another);
    loop.Frame(1 / 60.f);
    SDL_Delay(5);
  }
  EXPECT_NE(ReadFile(next).value_or(""), "");
}

TEST_F(SpeakerTest, NoDeviceIsOneLineInTheLogAndTheClockGoesOn) {
  Sound sound;
  PlayInto(PrivateFolder() / "missing" / "heard");
  TakeLog();
  sound.OpenSpeaker();
  for (int i = 0; i < 60; ++i) loop.Frame(1 / 60.f);
  EXPECT_EQ(std::ranges::count(TakeLog(), '\n'), 1);
  EXPECT_NEAR(sound.Clock(), 1, 1e-3);
}

}  // namespace
}  // namespace engine
