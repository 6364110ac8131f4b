#include "engine/sound.h"

#include <gtest/gtest.h>

#include <numbers>

#include "engine/source.h"

namespace engine {
namespace {

/// A tone that begins somewhere in its wave.
class Tone : public Recording {
 public:
  Tone(int samples, float loudness = 0.5f, int phase = 0) : loudness_(loudness), phase_(phase) { samples_ = samples; }
  static float At(int sample) { return std::sin(2 * std::numbers::pi_v<float> * static_cast<float>(sample) / 100); }

  void Read(int from, std::span<Sample> to) override {
    for (Sample& sample : to) sample.left = sample.right = loudness_ * At(phase_ + from++);
  }

 private:
  float loudness_;
  int phase_;
};

class SoundTest : public testing::Test {
 protected:
  std::vector<Sample> Hear(int samples) {
    std::vector<Sample> heard(static_cast<std::size_t>(samples));
    sound.Mix(heard);
    return heard;
  }
  static float LargestStep(const std::vector<Sample>& heard) {
    float step = 0;
    for (std::size_t i = 1; i < heard.size(); ++i) step = std::max(step, std::abs(heard[i].left - heard[i - 1].left));
    return step;
  }

  Loop loop;
  Sound sound;
  SoundGroup group{sound};
  Source a{group}, b{group};
};

constexpr float kToneStep = 0.5f * 0.7f * 0.063f;  // the steepest of a tone, as it is mixed

TEST_F(SoundTest, OneRecordingFollowsAnotherWithoutAGap) {
  a.Recording(std::make_shared<Tone>(1234));
  b.Recording(std::make_shared<Tone>(1700, 0.5f, 1234));
  b.Loop(true);
  Hear(101);
  a.Play();
  b.Play(a.Recording()->Seconds());
  const auto heard = Hear(8000);
  EXPECT_LT(LargestStep(heard), kToneStep * 1.05f);
  EXPECT_FALSE(a.Playing());
  EXPECT_TRUE(b.Playing());
}

TEST_F(SoundTest, ManySoundsAtOnceAreTurnedDownButNotCutOff) {
  std::vector<std::unique_ptr<Source>> many;
  a.Recording(std::make_shared<Tone>(20'000));
  a.Play();
  Hear(1000);
  for (int i = 0; i < 30; ++i) {
    many.push_back(std::make_unique<Source>(group));
    many.back()->Recording(std::make_shared<Tone>(4000));
    many.back()->Play();
  }
  float peak = 0;
  for (const Sample& sample : Hear(4000)) peak = std::max(peak, std::abs(sample.left));
  EXPECT_LT(peak, 1);
  EXPECT_GT(peak, 0.9f);
}

TEST_F(SoundTest, StoppingAndLoudnessMakeNoClick) {
  a.Recording(std::make_shared<Tone>(50'000));
  a.Play();
  Hear(1024);  // nearly to the top of a wave
  a.Stop();
  EXPECT_EQ(a.Position(), 0);
  auto heard = Hear(1000);
  EXPECT_LT(LargestStep(heard), kToneStep * 1.5f);
  EXPECT_EQ(heard.back().left, 0);

  a.Position(0.01);
  a.Play();
  Hear(500);
  a.Volume(0);
  EXPECT_LT(LargestStep(Hear(1000)), kToneStep * 1.5f);
}

TEST_F(SoundTest, TheClockFollowsTheLoopUntilSomebodyTakesTheSound) {
  a.Recording(std::make_shared<Tone>(Sound::kRate / 2));
  b.Recording(std::make_shared<Tone>(Sound::kRate / 2));
  b.Loop(true);
  a.Play(0.25);
  b.Volume(0);
  b.Play();
  loop.TimeScale = 0.1f;
  for (int i = 0; i < 42; ++i) loop.Frame(1 / 60.f);
  EXPECT_NEAR(sound.Clock(), 0.7, 1e-4);
  EXPECT_NEAR(a.Position(), 0.45, 1e-4);
  EXPECT_NEAR(b.Position(), 0.2, 1e-4);
  for (int i = 0; i < 6; ++i) loop.Frame(1 / 60.f);
  EXPECT_FALSE(a.Playing());

  Hear(Sound::kRate / 10);
  loop.Frame(1 / 60.f);
  EXPECT_NEAR(sound.Clock(), 0.9, 2e-3);
}

TEST_F(SoundTest, StoppingCancelsWhatWasPlanned) {
  a.Recording(std::make_shared<Tone>(1000));
  a.Play(0.01);
  a.Stop();
  for (const Sample& sample : Hear(2000)) ASSERT_EQ(sample.left, 0);
}

TEST_F(SoundTest, AFilteredGroupLosesItsHighTonesOnly) {
  const auto loudness = [&] {
    float sum = 0;
    for (const Sample& sample : Hear(4410)) sum += sample.left * sample.left;
    return std::sqrt(sum / 4410);
  };
  SoundGroup other{sound};
  Source free{other};
  a.Recording(std::make_shared<Tone>(441'000));
  a.Play();
  const float whole = loudness();
  group.Filter(22000);
  EXPECT_NEAR(loudness(), whole, whole * 0.03f);
  group.Filter(100);
  loudness();
  EXPECT_LT(loudness(), whole * 0.1f);
  free.Recording(std::make_shared<Tone>(441'000));
  free.Play();
  EXPECT_GT(loudness(), whole * 0.9f);
}

}  // namespace
}  // namespace engine
