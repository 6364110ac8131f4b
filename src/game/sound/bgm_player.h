#pragma once

#include "engine/real_timer.h"
#include "engine/source.h"
#include "game/forward.h"

namespace game::sound {

class Recordings;
class MasterVolume;

/// Plays one track: its intro, if it has one, and its main part, which may loop.
class BGMPlayer {
 public:
  BGMPlayer(engine::Sound& sound, Recordings& recordings, const MasterVolume& volume,
            int slot = 0);  // for `engine::Slots`

  /// `startPoint` counts from the beginning of the intro, in seconds.
  void StartPlaying(EnumBGM track, float fadeIn, float startPoint, bool loop);
  void Stop(float fadeOut);
  void Muffle(bool on, float time);
  void Fade(float length, float to);  ///< to this share of the volume that the player has set
  void FollowVolume();                ///< the player has set another one

  bool IsPlaying() const { return playing_; }
  EnumBGM Track() const { return track_; }
  float Time() const { return static_cast<float>(main_.Position()); }  ///< in the main part
  float Length() const { return length_; }
  float VolumeNow() const { return main_.Volume(); }
  float Share() const { return share_; }

 private:
  void StartSources(float startPoint, float introLength);
  void Share(float share);
  void StopSources();
  void StopMuffling();
  void Sweep(float time, float from, float to);
  void CheckEnd();
  void OnFade();
  void OnSweep();

  engine::Sound& sound_;
  Recordings& recordings_;
  const MasterVolume& volume_;
  engine::SoundGroup group_;
  engine::Source main_{group_};
  engine::Source intro_{group_};

  EnumBGM track_{};
  bool playing_ = false;
  float length_ = 0;
  engine::RealTimer end_;  // of a track that does not go round

  float share_ = 0;
  engine::RealTimer fade_;
  float fadeFrom_ = 0, fadeTo_ = 0;
  bool stopping_ = false;  // after the fade, nothing sounds; each new fade sets it anew

  engine::RealTimer sweep_;            // of the filter that muffles
  float sweepFrom_ = 0, sweepTo_ = 0;  // Hz
  bool muffled_ = false;
};

}  // namespace game::sound
