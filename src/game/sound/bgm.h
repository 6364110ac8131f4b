#pragma once

#include "bgm_player.h"
#include "engine/current.h"
#include "engine/slots.h"

namespace SoundSystem {

/// The music: one track after the other, each fading into the next, and a jingle over it. All times are seconds of real
/// time.
class BGM : public engine::Current<BGM> {
 public:
  BGM(engine::Sound& sound, Clips& clips, MasterVolume& volume);

  void ToPlay(EnumBGM track);
  void ToPlay(EnumBGM track, float feedIn);
  void ToPlay(EnumBGM track, float startTime, float feedIn, float feedOut);
  void ToPlay_Point(EnumBGM track, float feedIn);  ///< the music of the place where the player stands
  void ToStop(float feedOut = 0.32f);
  void Filter(bool on, float time) { Player().SetFilter(on, time); }  ///< muffles it

  void ToJingle(EnumBGM jingle);  ///< the music steps back as long as it sounds
  void ToJingle(EnumBGM jingle, float length);
  void ToJingleStop();

  void SetSync_UpdateMasterVolume();

  bool IsPlaying() const { return Player().IsPlaying(); }
  EnumBGM LoadBGM() const { return Player().LoadBGM(); }
  float AudioNowTime() const { return Player().AudioNowTime(); }
  float AudioTimeLength() const { return Player().AudioTimeLength(); }
  float AudioNowVolume() const { return Player().AudioNowVolume(); }
  float AudioMasterVolume() const;
  void AudioMasterVolume(float volume);  ///< by something in the game, not by the player
  bool IsFilter() const { return Player().IsFilter(); }

 private:
  void SetPlay(EnumBGM track, float startPoint, float feedIn, float feedOut);
  void SetJingleFeed(float length);
  void Event_Jingle();
  BGMPlayer& Player() { return list_[playIndex_]; }
  const BGMPlayer& Player() const { return list_[playIndex_]; }

  MasterVolume& volume_;
  engine::Slots<BGMPlayer, 3> list_;
  int playIndex_ = 0;
  BGMPlayer jingle_;
  engine::RealTimer jingleTimer_;
};

}  // namespace SoundSystem
