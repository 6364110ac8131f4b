#pragma once

#include <span>
#include <vector>

#include "clip.h"

namespace paper {

/// What a body is doing: a clip that plays in game time, or the moment in which one runs into the next.
class Motion {
 public:
  void Begin(const Clip& clip, float from, double now);
  void BeginAtOnce(const Clip& clip, double now);  ///< without a way from what it did before
  /// The clip that has just begun hits at the first of these times; `again`, if there is one, at each of the others.
  void Hit(std::span<const float> times, const Clip* again);
  void RestIn(const Clip* wait) { wait_ = wait; }  ///< what follows a clip that ends ready

  float Speed() const { return speed_; }
  void Speed(float speed, double now);

  /// Begins what has become due by itself: the next blow, or the rest.
  void GoOn(double now);
  Pose PoseAt(double now) const;
  const Clip::Cue& CueAt(double now) const { return clip_->CueAt(TimeAt(now)); }
  explicit operator bool() const { return clip_ != nullptr; }

 private:
  void Enter(const Clip& clip, float from, double now);
  float RunAt(double now) const;
  double MomentOf(float run) const;
  float TimeAt(double now) const;

  const Clip* clip_ = nullptr;
  const Clip* again_ = nullptr;
  const Clip* wait_ = nullptr;
  Pose start_;
  double begun_ = 0;
  double marked_ = 0;         // when `run_` was so
  float run_ = 0;             // seconds at speed 1
  float lead_ = 0;            // how far it runs until the clip's hit
  std::vector<float> leads_;  // the same for the blows to come, the next one last
  float speed_ = 1;
  bool mixes_ = false;
  bool rests_ = false;  // he breathes at his own pace, whatever the speed
};

}  // namespace paper
