#pragma once

#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "component.h"
#include "current.h"
#include "limiter.h"

namespace engine {

class SoundGroup;
class Speaker;

/// All that sounds: a clock in real time, and the mix of all sources.
///
/// The clock follows whoever takes the sound, the speaker or a test. While nobody does, it follows the loop.
class Sound : public Component, public Current<Sound> {
 public:
  static constexpr int kRate = 44100;

  Sound();
  ~Sound() override;

  void OpenSpeaker();
  void Pause(bool pause);  ///< with the whole program, in the background

  double Clock() const;  ///< seconds

  void Mix(std::span<Sample> out);  ///< the next piece of sound

  /// No time passes while this is held: what is started then begins together.
  [[nodiscard]] std::unique_lock<std::recursive_mutex> Hold() const { return std::unique_lock(mutex_); }

 private:
  friend class SoundGroup;
  friend class Source;

  void OnFrame(float seconds) override;
  void MixBlock();

  mutable std::recursive_mutex mutex_;
  std::vector<SoundGroup*> groups_;
  long long clock_ = 0;  // samples
  double unheard_ = 0;   // samples that passed in the loop, but not yet on this clock
  bool taken_ = false;   // somebody takes the sound
  Limiter limiter_;
  Limiter::Block block_;                 // what is taken now
  std::size_t given_ = Limiter::kBlock;  // so many of its samples; after the last, the next one is mixed
  std::unique_ptr<Speaker> speaker_;
};

}  // namespace engine
