#include "bgm.h"

#include <initializer_list>

#include "master_volume.h"

namespace SoundSystem {

namespace {

constexpr float kFeedIn = 0.8f;
constexpr float kFeedOut = 0.64f;

constexpr float kDucked = 0.2f;  // of its volume, under a jingle
constexpr float kDuckTime = 0.11f;
constexpr float kAfterJingle = 0.32f;
constexpr float kReturnTime = 0.24f;

bool IsOneOf(EnumBGM track, std::initializer_list<EnumBGM> tracks) { return std::ranges::count(tracks, track) > 0; }

/// Its strongest part begins there.
float ToStartPoint(EnumBGM track) { return track == EnumBGM::BGM_24_BOSS_SHELL_CHANCE ? 88.233f : 0; }

bool ToLoop(EnumBGM track) {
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
  jingleTimer_.OnStep.To<&BGM::Event_Jingle>(*this);
}

void BGM::ToPlay(EnumBGM track) { ToPlay(track, kFeedIn); }

void BGM::ToPlay(EnumBGM track, float feedIn) { SetPlay(track, ToStartPoint(track), feedIn, kFeedOut); }

void BGM::ToPlay(EnumBGM track, float startTime, float feedIn, float feedOut) {
  SetPlay(track, startTime, feedIn, feedOut);
}

void BGM::ToPlay_Point(EnumBGM track, float feedIn) { SetPlay(track, ToStartPoint(track), feedIn, feedIn * kFeedOut); }

void BGM::SetPlay(EnumBGM track, float startPoint, float feedIn, float feedOut) {
  if (track == EnumBGM::NONE || (IsPlaying() && track == LoadBGM())) return;
  if (track == EnumBGM::SILENCE) {
    if (IsPlaying()) ToStop(feedIn);
    return;
  }
  BGMPlayer& previous = Player();
  playIndex_ = (playIndex_ + 1) % list_.Length;
  Player().SetPlay(track, feedIn, startPoint, ToLoop(track), HasIntro(track));
  previous.Stop(feedOut);
}

void BGM::ToStop(float feedOut) {
  for (BGMPlayer& player : list_) player.Stop(feedOut);
  jingle_.Stop(feedOut);
}

void BGM::ToJingle(EnumBGM jingle) {
  jingle_.SetPlay(jingle, 0, 0, false, false);
  SetJingleFeed(jingle_.AudioTimeLength());
}

void BGM::ToJingle(EnumBGM jingle, float length) {
  jingle_.SetPlay(jingle, kDuckTime, 0, false, false);
  SetJingleFeed(length);
}

void BGM::SetJingleFeed(float length) {
  jingleTimer_.Start(length + kAfterJingle);
  if (IsPlaying()) Player().Feed(kDuckTime, Player().Share() * kDucked);
}

void BGM::Event_Jingle() {
  if (jingleTimer_.Enabled()) return;
  if (IsPlaying()) Player().Feed(kReturnTime, 1);
  jingle_.Stop(kReturnTime);
}

void BGM::ToJingleStop() {
  if (!jingleTimer_.Enabled()) return;
  jingleTimer_.Disable();
  Event_Jingle();
}

void BGM::SetSync_UpdateMasterVolume() {
  for (BGMPlayer& player : list_) player.SetSync_UpdateMasterVolume();
}

float BGM::AudioMasterVolume() const { return volume_.BGM(); }

void BGM::AudioMasterVolume(float volume) {
  volume_.BGM(volume);
  SetSync_UpdateMasterVolume();
}

}  // namespace SoundSystem
