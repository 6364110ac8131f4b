#pragma once

#include "clip.h"

namespace paper {

/// What a body is doing: a clip that plays in game time, or the moment in which one runs into the next.
class Motion {
 public:
  void Begin(const Clip& clip, float from, double now);
  void BeginAtOnce(const Clip& clip, double now);  ///< without a way from what it did before
  void Stop() { clip_ = nullptr; }

  float Speed() const { return speed_; }
  void Speed(float speed, double now);

  Pose PoseAt(double now) const;
  const Clip::Cue& CueAt(double now) const { return clip_->CueAt(TimeAt(now)); }
  bool IsAtRest(double now) const;  ///< over, and ready for anything
  explicit operator bool() const { return clip_ != nullptr; }

 private:
  float TimeAt(double now) const;

  const Clip* clip_ = nullptr;
  Pose start_;
  double begun_ = 0;
  double marked_ = 0;  // when `time_` was so
  float time_ = 0;
  float speed_ = 1;
  bool mixes_ = false;
};

}  // namespace paper
