#pragma once

#include <limits>
#include <span>
#include <vector>

#include "clip.h"

namespace paper {

/// What a body is doing: a clip that plays in game time, or the moment in which one runs into the next.
class Motion {
 public:
  void Begin(const Clip& clip, float from, double now);
  void BeginAtOnce(const Clip& clip, double now);  ///< in its first pose, whatever the body did before
  /// The clip that has just begun hits at the first of these times; `again`, if there is one, at each of the others.
  void Hit(std::span<const float> times, const Clip* again);
  void RestIn(const Clip* wait) { wait_ = wait; }  ///< the clip that follows one that `Rests`

  void RestAt(double moment) { restAt_ = moment; }  ///< unless another clip begins before: for one that never ends

  void Speed(float speed, double now);

  /// Begins what has become due by itself: the next blow, or the rest.
  void GoOn(double now);
  Pose PoseAt(double now) const;
  const Clip::Cue& CueAt(double now) const { return clip_->CueAt(TimeAt(now)); }
  explicit operator bool() const { return clip_ != nullptr; }

 private:
  static constexpr double kNever = std::numeric_limits<double>::infinity();

  void Enter(const Clip& clip, float from, double now);
  float RunAt(double now) const;
  double MomentOf(float run) const;
  float TimeAt(double now) const;

  const Clip* clip_ = nullptr;
  const Clip* again_ = nullptr;  // for each of `leads_`
  const Clip* wait_ = nullptr;
  Pose start_;                // of the body when the clip began
  double begun_ = 0;          // game time
  double restAt_ = kNever;    // the same
  double marked_ = 0;         // the game time at which `run_` was true
  float run_ = 0;             // how long the clip has run, as if the speed had always been 1
  float lead_ = 0;            // how long it runs until its hit
  std::vector<float> leads_;  // the same for the blows to come, the next one last
  float speed_ = 1;
  bool mixes_ = false;  // the clip begins with a pose of its own, into which the body goes over from its old one
  bool rests_ = false;  // it waits: then it breathes at speed 1, whatever the speed is
};

}  // namespace paper
