#include "clip.h"

#include <algorithm>
#include <cmath>

namespace paper {

using engine::Curve;
using engine::Point;

namespace {

/// On the way `Whip`, a movement runs from the hip to the blade: these joints set out later, by that share of its time.
float Lateness(Joint joint) {
  switch (joint) {
    case Joint::head:
    case Joint::armB: return 0.1f;
    case Joint::armF: return 0.15f;
    case Joint::weapon:
    case Joint::off:
    case Joint::reach: return 0.35f;
    default: return 0;
  }
}

bool IsFoot(Joint joint) { return joint == Joint::footF || joint == Joint::footB; }

Point Between(const Clip::Track& track, float begin, Point from, const Clip::Key& to, float time) {
  float share = (time - begin) / (to.Time - begin);
  if (to.Way == Curve::Way::Whip) {
    const float late = Lateness(track.Which);
    share = std::max(0.f, share - late) / (1 - late);
  }
  share = Curve::Ease(to.Way, share);
  Point value = from + (to.Value - from) * share;
  if (IsFoot(track.Which) && to.Way != Curve::Way::Line) {  // feet step, they do not slide
    const float highest = std::min(2.5f, std::abs(to.Value.x - from.x) / 3);
    value.y += highest * 4 * share * (1 - share);
  }
  return value;
}

}  // namespace

float Clip::Turned(float time) const {
  if (time <= Length) return time;
  return LoopStart < 0 ? Length : LoopStart + std::fmod(time - LoopStart, Length - LoopStart);
}

Pose Clip::At(float time, const Pose& start) const {
  Pose pose = start;
  for (const Track& track : Tracks) {
    float begin = 0;
    Point from = start[track.Which];
    for (const Key& key : track.Keys) {
      if (time < key.Time) {
        from = Between(track, begin, from, key, time);
        break;
      }
      begin = key.Time;
      from = key.Value;
    }
    pose[track.Which] = from;
  }
  return pose;
}

const Clip::Cue& Clip::CueAt(float time) const { return *std::ranges::lower_bound(Cues, time, {}, &Cue::Time); }

Pose Unwound(Pose pose) {
  if (pose[Joint::reach].x < 0) {  // the same as half a turn
    pose[Joint::reach].x *= -1;
    pose[Joint::weapon].x += 180;
  }
  // Into the full turn above `lowest`, where most poses have that joint: so it goes the short way to the next one.
  // The other joints never turn so far.
  const auto unwind = [&pose](Joint joint, float lowest) {
    float& angle = pose[joint].x;
    angle -= 360 * std::floor((angle - lowest) / 360);
  };
  unwind(Joint::roll, -180);
  unwind(Joint::weapon, -150);
  unwind(Joint::off, -150);
  unwind(Joint::armF, -135);
  unwind(Joint::armB, -135);
  return pose;
}

}  // namespace paper
