#include "game/sound/sound_root.h"

#include <gtest/gtest.h>

#include "engine/file.h"
#include "engine/log.h"

namespace game::sound {
namespace {

class SoundRootTest : public testing::Test {
 protected:
  SoundRootTest() { engine::TakeLog(); }
  void Run(float seconds) {
    const int steps = static_cast<int>(std::lround(seconds * 60));
    for (int i = 0; i < steps; ++i) loop.Frame(1 / 60.f);
  }

  engine::Loop loop;
  sound::SoundRoot sound;
  sound::BGM& bgm = sound.BGM;
  sound::SE& se = sound.SE;
};

TEST(RecordingsTest, AnEffectIsKnownByItsFileWithoutAList) {
  EXPECT_EQ(sound::FindEffect("SE033_TAP"), EnumSE::SE033_TAP);
  EXPECT_EQ(sound::FindEffect("SE999_NOTHING"), std::nullopt);
  const auto unlisted = sound::FindEffect("../BGM/JGL01_NEWITEM");
  ASSERT_TRUE(unlisted);
  sound::Recordings recordings;
  EXPECT_TRUE(recordings.Effect(*unlisted));
}

TEST_F(SoundRootTest, EverySoundHasItsRecording) {
  for (int i = 1; i < static_cast<int>(EnumSE::LENGTH); ++i) {
    se.Play(static_cast<EnumSE>(i));
    Run(4);
  }
  for (int i = static_cast<int>(EnumBGM::BGM_01_FIELD_RABBIT_A); i < static_cast<int>(EnumBGM::LENGTH); ++i) {
    bgm.Play(static_cast<EnumBGM>(i));
    EXPECT_EQ(bgm.Track(), static_cast<EnumBGM>(i));
  }
  EXPECT_EQ(engine::TakeLog(), "");
}

/// Each page of an Ogg file has its checksum.
bool IsWhole(std::string file) {
  static const auto kTable = [] {
    std::array<std::uint32_t, 256> table{};
    for (std::uint32_t i = 0; i < table.size(); ++i) {
      table[i] = i << 24;
      for (int bit = 0; bit < 8; ++bit) table[i] = table[i] << 1 ^ (table[i] >> 31) * 0x04c11db7;
    }
    return table;
  }();
  constexpr std::size_t kHead = 27, kSum = 22;
  std::size_t page = 0;
  while (page + kHead < file.size()) {
    const auto at = [&](std::size_t place) { return static_cast<unsigned char>(file[page + place]); };
    std::size_t length = kHead + at(kHead - 1);
    for (std::size_t i = kHead; i < kHead + at(kHead - 1) && page + i < file.size(); ++i) length += at(i);
    if (page + length > file.size()) return false;
    std::uint32_t told = 0, sum = 0;
    for (std::size_t i = 4; i-- > 0; file[page + kSum + i] = 0) told = told << 8 | at(kSum + i);
    for (std::size_t i = 0; i < length; ++i) sum = sum << 8 ^ kTable[sum >> 24 ^ at(i)];
    if (sum != told) return false;
    page += length;
  }
  return page > 0 && page == file.size();
}

TEST_F(SoundRootTest, NoSoundIsDamaged) {
  int count = 0;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(engine::AssetFolder() / "sound")) {
    if (entry.path().extension() != ".ogg") continue;
    EXPECT_TRUE(IsWhole(engine::ReadFile(entry.path()).value())) << entry.path();
    ++count;
  }
  EXPECT_GT(count, 100);
}

/// How much rougher the middle is, where two parts meet, than the roughest places near.
float Click(std::span<const engine::Sample> joint) {
  std::vector<float> misses;
  for (std::size_t i = 1; i + 2 < joint.size(); ++i) {
    float miss = 0;
    for (float engine::Sample::* const side : {&engine::Sample::left, &engine::Sample::right}) {
      const float a = joint[i - 1].*side, b = joint[i].*side, c = joint[i + 1].*side, d = joint[i + 2].*side;
      miss = std::max({miss, std::abs(2 * b - a - c), std::abs(2 * c - b - d)});
    }
    misses.push_back(miss);
  }
  const float here = misses[joint.size() / 2 - 2];
  std::ranges::sort(misses);
  return here / std::max(misses[misses.size() * 99 / 100], 1e-3f);
}

TEST_F(SoundRootTest, NoSoundIsLateOrTooLoudAndNoTrackClicks) {
  constexpr float kLate = 0.025f;     // seconds
  constexpr float kLoudest = 0.891f;  // 1 dB below what a device can play
  constexpr float kHeard = 1.41f;     // 3 dB above the roughest places near
  constexpr std::size_t kNear = 1300;
  sound::Recordings recordings;
  for (int i = 1; i < static_cast<int>(EnumSE::LENGTH); ++i) {
    const auto recording = recordings.Effect(static_cast<EnumSE>(i));
    std::vector<engine::Sample> heard(static_cast<std::size_t>(recording->Samples()));
    recording->Read(0, heard);
    const auto loudness = [](engine::Sample sample) { return std::abs(sample.left); };
    const float peak = loudness(*std::ranges::max_element(heard, {}, loudness));
    const auto start = std::ranges::find_if(heard, [&](float now) { return now > peak * 0.02f; }, loudness);
    EXPECT_LE(peak, kLoudest) << engine::NameOf(static_cast<EnumSE>(i));
    EXPECT_LE(static_cast<float>(start - heard.begin()) / engine::Sound::kRate, kLate)
        << engine::NameOf(static_cast<EnumSE>(i));
  }
  for (int i = static_cast<int>(EnumBGM::BGM_01_FIELD_RABBIT_A); i < static_cast<int>(EnumBGM::LENGTH); ++i) {
    const auto main = recordings.Main(static_cast<EnumBGM>(i));
    std::vector<engine::Sample> joint(2 * kNear);
    main->Read(0, std::span(joint).last(kNear));
    for (const auto& before : {recordings.Intro(static_cast<EnumBGM>(i)), main}) {
      if (!before) continue;
      before->Read(before->Samples() - static_cast<int>(kNear), std::span(joint).first(kNear));
      EXPECT_LT(Click(joint), kHeard) << engine::NameOf(static_cast<EnumBGM>(i));
    }
  }
}

TEST_F(SoundRootTest, ADamagedSoundIsToldAndTheRestOfItPlays) {
  const std::filesystem::path path = engine::PrivateFolder() / "some.ogg";
  std::string file = engine::ReadFile(engine::AssetFolder() / "sound/SE/SE143_LAST_PULL_SWORD_FADE.ogg").value();
  std::vector<engine::Sample> heard;
  const auto told = [&] {
    engine::WriteFile(path, file);
    heard.assign(60'000, {});
    if (const auto recording = engine::LoadRecording(path)) recording->Read(0, heard);
    return engine::TakeLog();
  };
  EXPECT_EQ(told(), "");
  file[file.size() * 2 / 3] ^= 1;
  EXPECT_FALSE(IsWhole(file));
  EXPECT_EQ(told(), "error: " + path.string() + ": this sound is damaged\n");
  EXPECT_GT(std::ranges::max(std::span(heard).last(1000), {}, &engine::Sample::left).left, 0);
  file = "no sound";
  EXPECT_EQ(told(), "error: " + path.string() + ": this sound is damaged\n");
}

TEST_F(SoundRootTest, OneSoundIsHeardTwiceAtOnceAtMostAndAFullPoolDropsIt) {
  for (int i = 0; i < 3; ++i) se.Play(EnumSE::SE033_TAP, 0.5f * static_cast<float>(i));
  EXPECT_EQ(se.Playing(), 2);
  Run(0.1f);
  se.Play(EnumSE::SE033_TAP);
  EXPECT_EQ(se.Playing(), 3);
  for (int i = 40; i < 100; ++i) se.Play(static_cast<EnumSE>(i));
  EXPECT_EQ(se.Playing(), 32);
  Run(4);
  EXPECT_EQ(se.Playing(), 0);
}

TEST_F(SoundRootTest, OneTrackFadesIntoTheNext) {
  bgm.Play(EnumBGM::BGM_04_FIELD_FOREST);
  Run(0.4f);
  EXPECT_NEAR(bgm.VolumeNow(), 0.5f, 0.01f);
  bgm.Play(EnumBGM::BGM_04_FIELD_FOREST, 20, 1, 1);
  EXPECT_NEAR(bgm.Time(), 0.4f, 1e-3f) << "a track that plays does not begin anew";

  bgm.Play(EnumBGM::BGM_14_BOSS_FOREST, 0);
  EXPECT_EQ(bgm.VolumeNow(), 1);
  Run(2);
  EXPECT_EQ(bgm.Time(), 0) << "the main part waits for the intro";
  Run(10.5f);
  constexpr float kIntro = 11.55f;
  EXPECT_NEAR(bgm.Time(), 12.5f - kIntro, 0.06f);

  bgm.Play(EnumBGM::SILENCE);
  EXPECT_FALSE(bgm.IsPlaying());
  EXPECT_EQ(bgm.Track(), EnumBGM::NONE);
  Run(0.4f);
  EXPECT_NEAR(bgm.VolumeNow(), 0.5f, 0.01f);
}

TEST_F(SoundRootTest, AnEnteredTrackGoesOnWithItsMainPart) {
  bgm.Play(EnumBGM::BGM_24_BOSS_SHELL_CHANCE);
  constexpr float kEntry = 88.233f, kMainLength = 103.1f;
  EXPECT_NEAR(bgm.Time(), kEntry - (bgm.Length() - kMainLength), 0.05f);
  bgm.Play(EnumBGM::BGM_19_BOSS_BAMBOO, 78.8f, 0, 0.1f);
  EXPECT_NEAR(bgm.Time(), 78.8f, 1e-3f);
}

TEST_F(SoundRootTest, AStartWithoutFadeIsNotSilencedByAnOldFade) {
  sound.MasterVolume.BGM(0);
  bgm.Play(EnumBGM::BGM_01_FIELD_RABBIT_A);
  Run(1);
  bgm.Volume(1);
  Run(1);
  EXPECT_NEAR(bgm.Time(), 2, 1e-3f) << "fading in at volume 0 stops nothing";

  for (const EnumBGM track :
       {EnumBGM::BGM_02_FIELD_RABBIT_B, EnumBGM::BGM_03_FIELD_ASH, EnumBGM::BGM_04_FIELD_FOREST}) {
    bgm.Play(track, 0, 0, 5);
  }
  Run(6);
  EXPECT_NEAR(bgm.Time(), 6, 1e-3f);
  EXPECT_EQ(bgm.VolumeNow(), 1);
}

TEST_F(SoundRootTest, TheSliderCountsAlsoWhileAFadeRuns) {
  for (const float before : {0.4f, 0.f, 1.f}) {
    bgm.Volume(before);
    bgm.Play(EnumBGM::BGM_04_FIELD_FOREST, 2);
    Run(1);
    bgm.Volume(0.8f);
    EXPECT_NEAR(bgm.VolumeNow(), 0.4f, 0.01f) << before;
    Run(1.1f);
    EXPECT_NEAR(bgm.VolumeNow(), 0.8f, 1e-4f) << before;
    bgm.Stop(0.1f);
    Run(0.2f);
  }
}

TEST_F(SoundRootTest, AnEndedTrackMayBeginAnew) {
  bgm.Play(EnumBGM::BGM_35_LAST_STEP);
  Run(59);
  EXPECT_TRUE(bgm.IsPlaying());
  Run(2);
  EXPECT_FALSE(bgm.IsPlaying());
  bgm.Play(EnumBGM::BGM_35_LAST_STEP);
  EXPECT_TRUE(bgm.IsPlaying());
}

TEST_F(SoundRootTest, TheMusicStepsBackForAJingle) {
  bgm.Play(EnumBGM::BGM_01_FIELD_RABBIT_A, 0);
  bgm.PlayJingle(EnumBGM::JGL01_NEWITEM);
  Run(0.2f);
  EXPECT_NEAR(bgm.VolumeNow(), 0.2f, 1e-3f);
  Run(3.3f);
  EXPECT_NEAR(bgm.VolumeNow(), 0.2f, 1e-3f);
  Run(0.5f);
  EXPECT_EQ(bgm.VolumeNow(), 1);

  bgm.PlayJingle(EnumBGM::JGL01_NEWITEM, 10);
  Run(1);
  bgm.StopJingle();
  Run(0.3f);
  EXPECT_EQ(bgm.VolumeNow(), 1);
}

/// What was heard, and how rough it is: a click is much rougher than the music around it.
class Recorder {
 public:
  Recorder(engine::Loop& loop, engine::Sound& sound) : loop_(loop), sound_(sound) {}

  void Hear(float seconds) {
    constexpr std::size_t kStep = engine::Sound::kRate / 60;
    const int steps = static_cast<int>(std::lround(seconds * 60));
    for (int i = 0; i < steps; ++i) {
      loop_.Frame(1 / 60.f);
      Heard.resize(Heard.size() + kStep);
      sound_.Mix(std::span(Heard).last(kStep));
    }
  }
  float Roughness(std::size_t from, std::size_t to) const {
    float most = 0;
    for (std::size_t i = from + 2; i < to; ++i) {
      most = std::max(most, std::abs(Heard[i].left - 2 * Heard[i - 1].left + Heard[i - 2].left));
    }
    return most;
  }

  std::vector<engine::Sample> Heard;

 private:
  engine::Loop& loop_;
  engine::Sound& sound_;
};

TEST_F(SoundRootTest, MuffledMusicSoundsAsIfBehindAWallUntilTheNextTrack) {
  Recorder recorder(loop, sound.Output);
  const auto roughness = [&] {
    recorder.Hear(3);
    return recorder.Roughness(recorder.Heard.size() - 2 * engine::Sound::kRate, recorder.Heard.size());
  };
  bgm.Muffle(true, 0.5f);  // there is nothing to muffle
  bgm.Play(EnumBGM::BGM_01_FIELD_RABBIT_A, 0);
  const float clear = roughness();
  bgm.Muffle(true, 0.5f);
  const float muffled = roughness();
  EXPECT_LT(muffled, clear / 4);
  bgm.Muffle(false, 0.5f);
  EXPECT_GT(roughness(), muffled * 4);
  bgm.Muffle(true, 0.5f);
  EXPECT_LT(roughness(), clear / 4);
  bgm.Play(EnumBGM::BGM_02_FIELD_RABBIT_B, 0);
  EXPECT_GT(roughness(), muffled * 4);
}

TEST_F(SoundRootTest, TheMainPartFollowsItsIntroAndItselfToTheSample) {
  const auto folder = engine::AssetFolder() / "sound/BGM";
  const auto intro = engine::OpenRecording(folder / "BGM_14_BOSS_FOREST_INTRO.ogg");
  const auto main = engine::OpenRecording(folder / "BGM_14_BOSS_FOREST.ogg");
  for (const auto& before : {intro, main}) {
    const double end = intro->Seconds() + (before == main ? main->Seconds() : 0);
    bgm.Play(EnumBGM::BGM_14_BOSS_FOREST, static_cast<float>(end) - 0.4f, 0, 0.1f);
    Recorder recorder(loop, sound.Output);
    recorder.Hear(0.8f);

    std::vector<engine::Sample> joint(10'000);
    before->Read(before->Samples() - 5000, std::span(joint).first(5000));
    main->Read(0, std::span(joint).last(5000));
    constexpr float kHeadroom = 0.7f;  // so much of each source the mix takes
    const auto found = std::ranges::search(recorder.Heard, joint, [](engine::Sample heard, engine::Sample played) {
      return std::abs(heard.left - kHeadroom * played.left) < 1e-4f;
    });
    EXPECT_FALSE(found.empty()) << "at " << end;
    bgm.Stop(0.01f);
    recorder.Hear(0.1f);
  }
}

/// A walk over a music point, a keeper's entry in the middle of his track, blows, a jingle and a mute.
TEST_F(SoundRootTest, AMinuteIsMixedWithoutAClick) {
  Recorder recorder(loop, sound.Output);
  std::vector<std::size_t> cuts;
  const auto cut = [&] { cuts.push_back(recorder.Heard.size()); };

  bgm.PlayHere(EnumBGM::BGM_04_FIELD_FOREST, 0.8f);
  recorder.Hear(8);
  bgm.Play(EnumBGM::BGM_14_BOSS_FOREST, 0);
  recorder.Hear(18);
  bgm.Play(EnumBGM::BGM_24_BOSS_SHELL_CHANCE);
  for (int i = 0; i < 40; ++i) {
    se.Play(static_cast<EnumSE>(5 + i % 30));
    se.Play(static_cast<EnumSE>(6 + i % 30));
    recorder.Hear(0.1f);
  }
  bgm.PlayJingle(EnumBGM::JGL01_NEWITEM);
  recorder.Hear(5);
  for (const float volume : {0.f, 1.f}) {
    cut();
    bgm.Volume(volume);
    recorder.Hear(2);
  }
  cut();
  bgm.Play(EnumBGM::BGM_19_BOSS_BAMBOO, 78.8f, 0, 0.1f);
  recorder.Hear(21);

  ASSERT_GE(recorder.Heard.size(), 60u * 44100);
  EXPECT_LT(std::ranges::max(recorder.Heard, {}, &engine::Sample::left).left, 0.98f);
  constexpr std::size_t kNear = 441, kAround = 44100;
  for (const std::size_t at : cuts) {
    const float around = std::max(recorder.Roughness(at - kAround, at), recorder.Roughness(at + kNear, at + kAround));
    EXPECT_LE(recorder.Roughness(at - 2, at + kNear), around);
  }
}

}  // namespace
}  // namespace game::sound
