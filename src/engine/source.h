#pragma once

#include <memory>
#include <vector>

#include "limiter.h"
#include "low_pass.h"

namespace engine {

class Sound;
class Source;

/// A recording, and how far it has been played.
struct Playback {
  static constexpr float kFresh = -1;  // the gain of one that has not sounded yet

  std::shared_ptr<Recording> recording;
  bool playing = false;
  bool loop = false;
  long long start = 0;  // on the clock
  int position = 0;     // in the recording
  float volume = 1;
  float gain = kFresh;  // follows the volume without a click

  int Wait(long long clock, int length) const;  ///< how much of the next `length` samples passes before it begins
  void Move(int samples);                       ///< forward; at its end it begins again or stops
  void Add(long long clock, Limiter::Block& to);
};

/// Sources that share a low-pass filter, which may be off.
class SoundGroup {
 public:
  explicit SoundGroup(Sound& sound);
  ~SoundGroup();
  SoundGroup(const SoundGroup&) = delete;
  SoundGroup& operator=(const SoundGroup&) = delete;

  void Filter(float cutoff);  ///< as `LowPass::Set`
  void FilterOff();

 private:
  friend class Sound;
  friend class Source;

  void Add(long long clock, Limiter::Block& to);
  void Skip(long long clock, int samples);
  void FreeEnded();  // on the game's thread: the speaker's must not wait for memory

  Sound& sound_;
  std::vector<Source*> sources_;
  std::vector<Playback> stopped_;  // they still fade, for some thousandths of a second
  LowPass filter_;
  bool filtered_ = false;
};

/// Plays one recording at a time. It must have one before it can play.
class Source {
 public:
  explicit Source(SoundGroup& group);
  ~Source();
  Source(const Source&) = delete;
  Source& operator=(const Source&) = delete;

  void Recording(std::shared_ptr<engine::Recording> recording);  ///< stops what played
  const engine::Recording* Recording() const { return playback_.recording.get(); }

  void Play(double delay = 0);  ///< from its position on, exact to the sample
  void Stop();                  ///< rewinds, and cancels what was planned
  bool Playing() const;         ///< also while it waits for its beginning; for tests

  double Position() const;  ///< seconds
  void Position(double seconds);
  float Volume() const { return playback_.volume; }  // needs no lock: the speaker's thread only reads it
  void Volume(float volume);
  void Loop(bool loop);

 private:
  friend class SoundGroup;

  SoundGroup& group_;
  Playback playback_;
};

}  // namespace engine
