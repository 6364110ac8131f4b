#pragma once

#include "engine/current.h"
#include "game/core/names.h"

namespace SoundSystem {

/// The music. All times are seconds of real time.
class BGM : public engine::Current<BGM> {
 public:
  void ToPlay(EnumBGM track);
  void ToPlay(EnumBGM track, float feedIn);
  void ToPlay(EnumBGM track, float startTime, float feedIn, float feedOut);
  void ToPlay_Point(EnumBGM track, float feedIn);  ///< the music of the place where the player stands
  void ToStop(float feedOut = 0.32f);
  void Filter(bool on, float time);  ///< muffles the music

  void ToJingle(EnumBGM jingle);  ///< over the music, which steps back for it
  void ToJingle(EnumBGM jingle, float length);
  void ToJingleStop();

  void SetSync_UpdateMasterVolume();

  bool IsPlaying() const;
  EnumBGM LoadBGM() const;
  float AudioNowTime() const;
  float AudioTimeLength() const;
  float AudioNowVolume() const;
  float AudioMasterVolume() const;
  bool IsFilter() const;
};

}  // namespace SoundSystem
