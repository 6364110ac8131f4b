#include "bgm.h"

#include <algorithm>

#include "master_volume.h"

namespace game::sound {

namespace {

constexpr float kFadeIn = 0.8f;
constexpr float kFadeOut = 0.64f;

constexpr float kShareUnderJingle = 0.2f;  // of the music's volume
constexpr float kToJingleTime = 0.11f;
constexpr float kAfterJingle = 0.32f;  // after the length of the jingle, until the music returns
constexpr float kReturnTime = 0.24f;

/// The last keeper's second theme starts with its strongest part, all others at their beginning.
float StartPointOf(EnumBGM track) { return track == EnumBGM::BGM_24_BOSS_SHELL_CHANCE ? 88.233f : 0; }

/// The music of the opening and the endings plays once. Then it is silent, also where the last duel goes on.
bool Loops(EnumBGM track) {
  using enum EnumBGM;
  constexpr EnumBGM kOnce[] = {BGM_25_OPENING, BGM_33_ENDING_PRELUDE, BGM_33_ENDING, BGM_34_VOID_BOSS,
                               BGM_35_LAST_STEP};
  return std::ranges::count(kOnce, track) == 0;
}

}  // namespace

BGM::BGM(engine::Sound& sound, Recordings& recordings, MasterVolume& volume)
    : volume_(volume), players_(sound, recordings, volume), jingle_(sound, recordings, volume) {
  jingleTimer_.OnStep.To<&BGM::CheckJingle>(*this);
}

void BGM::Play(EnumBGM track) { Play(track, kFadeIn); }

void BGM::Play(EnumBGM track, float fadeIn) { Play(track, StartPointOf(track), fadeIn, kFadeOut); }

void BGM::PlayHere(EnumBGM track, float fadeIn) {
  constexpr float kSooner = 0.64f;  // the old track is gone before the new one is at its full volume
  Play(track, StartPointOf(track), fadeIn, fadeIn * kSooner);
}

void BGM::Play(EnumBGM track, float startTime, float fadeIn, float fadeOut) {
  if (track == EnumBGM::NONE || (IsPlaying() && track == Track())) return;
  if (track == EnumBGM::SILENCE) {
    if (IsPlaying()) Stop(fadeIn);  // a jingle goes with the music; without music it plays on
    return;
  }
  BGMPlayer& previous = Now();
  now_ = (now_ + 1) % players_.Length;
  Now().StartPlaying(track, fadeIn, startTime, Loops(track));
  previous.Stop(fadeOut);  // also when the new one has no file
}

void BGM::Stop(float fadeOut) {
  for (BGMPlayer& player : players_) player.Stop(fadeOut);
  jingle_.Stop(fadeOut);  // its timer runs on, and at its end finds nothing to do, or a track that has come since
}

void BGM::PlayJingle(EnumBGM jingle) {
  jingle_.StartPlaying(jingle, 0, 0, false);
  StartJingle(jingle_.Length());
}

void BGM::PlayJingle(EnumBGM jingle, float length) {
  jingle_.StartPlaying(jingle, kToJingleTime, 0, false);
  StartJingle(length);
}

void BGM::StartJingle(float length) {
  jingleTimer_.Start(length + kAfterJingle);
  if (IsPlaying()) Now().Fade(kToJingleTime, Now().Share() * kShareUnderJingle);
}

void BGM::CheckJingle() {
  if (jingleTimer_.Enabled()) return;
  if (IsPlaying()) Now().Fade(kReturnTime, 1);  // or the track that has come meanwhile
  jingle_.Stop(kReturnTime);
}

void BGM::StopJingle() {
  if (!jingleTimer_.Enabled()) return;
  jingleTimer_.Disable();
  CheckJingle();
}

float BGM::Volume() const { return volume_.BGM(); }

void BGM::Volume(float volume) {
  volume_.BGM(volume);
  for (BGMPlayer& player : players_) player.FollowVolume();
}

}  // namespace game::sound
