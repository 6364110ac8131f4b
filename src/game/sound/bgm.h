#pragma once

#include "bgm_player.h"
#include "engine/current.h"
#include "engine/slots.h"
#include "game/names/enum_bgm.h"

namespace game::sound {

/// The music: one track after the other, each fading into the next, and jingles (short tunes) over it. All times are
/// seconds of real time.
class BGM : public engine::Current<BGM> {
 public:
  BGM(engine::Sound& sound, Recordings& recordings, MasterVolume& volume);

  // A track that plays already goes on as it is. `fadeOut` is for the track before. `SILENCE` ends that in `fadeIn`.
  void Play(EnumBGM track);
  void Play(EnumBGM track, float fadeIn);
  void Play(EnumBGM track, float startTime, float fadeIn, float fadeOut);
  void PlayHere(EnumBGM track, float fadeIn);  ///< the music of the place where the player stands
  void Stop(float fadeOut);
  void Muffle(bool on, float time) { Now().Muffle(on, time); }  ///< as if behind a wall, until the next track

  void PlayJingle(EnumBGM jingle);  ///< the music steps back as long as it plays, and for a second one further still
  void PlayJingle(EnumBGM jingle, float length);  ///< fades in, and is cut after so long: for a track as a jingle
  void StopJingle();

  bool IsPlaying() const { return Now().IsPlaying(); }
  EnumBGM Track() const { return Now().Track(); }
  float Time() const { return Now().Time(); }            ///< without the intro, if the track has one
  float Length() const { return Now().Length(); }        ///< with it
  float VolumeNow() const { return Now().VolumeNow(); }  ///< for tests: with its fades
  float Volume() const;                                  ///< as the player has set it
  void Volume(float volume);                             ///< a jingle that plays keeps its own

 private:
  void StartJingle(float length);
  void CheckJingle();  ///< brings the music back when the jingle is over
  BGMPlayer& Now() { return players_[now_]; }
  const BGMPlayer& Now() const { return players_[now_]; }

  MasterVolume& volume_;
  engine::Slots<BGMPlayer, 3> players_;  // the others may still fade out
  int now_ = 0;
  BGMPlayer jingle_;
  engine::RealTimer jingleTimer_;
};

}  // namespace game::sound
