#pragma once

#include "bgm_player.h"
#include "engine/current.h"
#include "engine/slots.h"
#include "game/names/enum_bgm.h"

namespace game::sound {

/// The music: one track after the other, each fading into the next, and a jingle over it. All times are seconds of real
/// time.
class BGM : public engine::Current<BGM> {
 public:
  BGM(engine::Sound& sound, Clips& clips, MasterVolume& volume);

  void Play(EnumBGM track);
  void Play(EnumBGM track, float fadeIn);
  void Play(EnumBGM track, float startTime, float fadeIn, float fadeOut);
  void PlayHere(EnumBGM track, float fadeIn);  ///< the music of the place where the player stands
  void Stop(float fadeOut = 0.32f);
  void Muffle(bool on, float time) { Player().Muffle(on, time); }  ///< muffles it

  void PlayJingle(EnumBGM jingle);  ///< the music steps back as long as it sounds
  void PlayJingle(EnumBGM jingle, float length);
  void StopJingle();

  void FollowVolume();

  bool IsPlaying() const { return Player().IsPlaying(); }
  EnumBGM Track() const { return Player().Track(); }
  float Time() const { return Player().Time(); }
  float Length() const { return Player().Length(); }
  float VolumeNow() const { return Player().VolumeNow(); }
  float Volume() const;
  void Volume(float volume);  ///< by something in the game, not by the player
  bool IsMuffled() const { return Player().IsMuffled(); }

 private:
  void StartPlaying(EnumBGM track, float startPoint, float fadeIn, float fadeOut);
  void FadeForJingle(float length);
  void OnJingleEnd();
  BGMPlayer& Player() { return list_[playIndex_]; }
  const BGMPlayer& Player() const { return list_[playIndex_]; }

  MasterVolume& volume_;
  engine::Slots<BGMPlayer, 3> list_;
  int playIndex_ = 0;
  BGMPlayer jingle_;
  engine::RealTimer jingleTimer_;
};

}  // namespace game::sound
