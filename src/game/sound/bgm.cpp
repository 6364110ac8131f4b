#include "bgm.h"

#include <initializer_list>

#include "master_volume.h"

namespace game::sound {

namespace {

constexpr float kFeedIn = 0.8f;
constexpr float kFeedOut = 0.64f;

constexpr float kDucked = 0.2f;  // of its volume, under a jingle
constexpr float kDuckTime = 0.11f;
constexpr float kAfterJingle = 0.32f;
constexpr float kReturnTime = 0.24f;

bool IsOneOf(EnumBGM track, std::initializer_list<EnumBGM> tracks) { return std::ranges::count(tracks, track) > 0; }

/// Its strongest part begins there.
float StartPointOf(EnumBGM track) { return track == EnumBGM::BGM_24_BOSS_SHELL_CHANCE ? 88.233f : 0; }

bool GoesRound(EnumBGM track) {
  using enum EnumBGM;
  return !IsOneOf(track, {BGM_25_OPENING, BGM_33_ENDING_PRELUDE, BGM_33_ENDING, BGM_34_VOID_BOSS, BGM_35_LAST_STEP});
}

bool HasIntro(EnumBGM track) {
  using enum EnumBGM;
  return IsOneOf(track, {BGM_06_FIELD_CASTLE_B, BGM_10_FIELD_TOWER_A, BGM_11_FIELD_TOWER_B, BGM_13_BOSS_ASH_B,
                         BGM_14_BOSS_FOREST, BGM_15_BOSS_CASTLE_CHANCE, BGM_17_BOSS_MAGMINE_A, BGM_18_BOSS_MAGMINE_B,
                         BGM_21_BOSS_TOWER_B, BGM_24_BOSS_SHELL_CHANCE});
}

}  // namespace

BGM::BGM(engine::Sound& sound, Clips& clips, MasterVolume& volume)
    : volume_(volume), list_(sound, clips, volume), jingle_(sound, clips, volume) {
  jingleTimer_.OnStep.To<&BGM::OnJingleEnd>(*this);
}

void BGM::Play(EnumBGM track) { Play(track, kFeedIn); }

void BGM::Play(EnumBGM track, float fadeIn) { StartPlaying(track, StartPointOf(track), fadeIn, kFeedOut); }

void BGM::Play(EnumBGM track, float startTime, float fadeIn, float fadeOut) {
  StartPlaying(track, startTime, fadeIn, fadeOut);
}

void BGM::PlayHere(EnumBGM track, float fadeIn) { StartPlaying(track, StartPointOf(track), fadeIn, fadeIn * kFeedOut); }

void BGM::StartPlaying(EnumBGM track, float startPoint, float fadeIn, float fadeOut) {
  if (track == EnumBGM::NONE || (IsPlaying() && track == Track())) return;
  if (track == EnumBGM::SILENCE) {
    if (IsPlaying()) Stop(fadeIn);
    return;
  }
  BGMPlayer& previous = Player();
  playIndex_ = (playIndex_ + 1) % list_.Length;
  Player().StartPlaying(track, fadeIn, startPoint, GoesRound(track), HasIntro(track));
  previous.Stop(fadeOut);
}

void BGM::Stop(float fadeOut) {
  for (BGMPlayer& player : list_) player.Stop(fadeOut);
  jingle_.Stop(fadeOut);
}

void BGM::PlayJingle(EnumBGM jingle) {
  jingle_.StartPlaying(jingle, 0, 0, false, false);
  FadeForJingle(jingle_.Length());
}

void BGM::PlayJingle(EnumBGM jingle, float length) {
  jingle_.StartPlaying(jingle, kDuckTime, 0, false, false);
  FadeForJingle(length);
}

void BGM::FadeForJingle(float length) {
  jingleTimer_.Start(length + kAfterJingle);
  if (IsPlaying()) Player().Fade(kDuckTime, Player().Share() * kDucked);
}

void BGM::OnJingleEnd() {
  if (jingleTimer_.Enabled()) return;
  if (IsPlaying()) Player().Fade(kReturnTime, 1);
  jingle_.Stop(kReturnTime);
}

void BGM::StopJingle() {
  if (!jingleTimer_.Enabled()) return;
  jingleTimer_.Disable();
  OnJingleEnd();
}

void BGM::FollowVolume() {
  for (BGMPlayer& player : list_) player.FollowVolume();
}

float BGM::Volume() const { return volume_.BGM(); }

void BGM::Volume(float volume) {
  volume_.BGM(volume);
  FollowVolume();
}

}  // namespace game::sound
