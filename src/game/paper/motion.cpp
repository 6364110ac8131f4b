#include "motion.h"

#include <algorithm>
#include <cmath>

namespace paper {

namespace {

constexpr float kMixing = 0.06f;   // seconds from the old pose into a clip
constexpr float kOneBlow = 0.05f;  // what hits so soon after a blow belongs to it
constexpr float kAtOnce = 1000;    // a speed that ends any clip in one step

}  // namespace

void Motion::Begin(const Clip& clip, float from, double now) {
  if (clip_) GoOn(now);
  leads_.clear();
  Enter(clip, from, now);
}

void Motion::BeginAtOnce(const Clip& clip, double now) {
  start_ = clip.At(clip.Cues.front().Time, Pose());
  clip_ = nullptr;
  Begin(clip, 0, now);
}

void Motion::Enter(const Clip& clip, float from, double now) {
  if (clip_) start_ = Unwound(PoseAt(now));
  clip_ = &clip;
  begun_ = marked_ = now;
  restAt_ = kNever;
  run_ = from * clip.Length;
  lead_ = clip.Hit;
  mixes_ = clip.HasStart() || run_ > 0;
  rests_ = false;
}

void Motion::Hit(std::span<const float> times, const Clip* again) {
  if (times.empty() || clip_->Hit == 0) return;
  float last = lead_ = times.front();
  again_ = again;
  for (const float time : times) {
    if (!again || time - last < kOneBlow) continue;
    leads_.insert(leads_.begin(), time - last);
    last = time;
  }
}

void Motion::Speed(float speed, double now) {
  if (clip_) GoOn(now);
  run_ = RunAt(now);
  marked_ = now;
  speed_ = std::isfinite(speed) ? std::clamp(speed, 0.f, kAtOnce) : kAtOnce;
}

void Motion::GoOn(double now) {
  for (; !leads_.empty() && RunAt(now) > lead_; leads_.pop_back()) {
    Enter(*again_, 0, MomentOf(lead_));
    lead_ = leads_.back();
  }
  const float end = lead_ + clip_->Length - clip_->Hit;
  const double rest = clip_->Rests && !rests_ && RunAt(now) >= end ? MomentOf(end) : restAt_;
  if (wait_ && now >= rest) {
    Enter(*wait_, 0, rest);
    rests_ = true;
  }
}

/// How long the clip has run at a moment, as `run_` counts it. `Body` also asks for one just before it began.
float Motion::RunAt(double now) const {
  return run_ + static_cast<float>(std::max(0., now - marked_)) * (rests_ ? 1 : speed_);
}

/// The game time at which the clip has run so long. At speed 0 nothing ahead comes, so nobody asks for it.
double Motion::MomentOf(float run) const { return run > run_ ? marked_ + (run - run_) / speed_ : marked_; }

/// A clip is slower or faster until its hit, so that this comes at the right time, and then runs as it is written.
float Motion::TimeAt(double now) const {
  const float run = RunAt(now);
  return clip_->Turned(run < lead_ ? clip_->Hit * run / lead_ : clip_->Hit + run - lead_);
}

Pose Motion::PoseAt(double now) const {
  Pose pose = clip_->At(TimeAt(now), start_);
  const float share = static_cast<float>(now - begun_) / kMixing;
  if (mixes_ && share < 1) {
    for (int i = 0; i < kJoints; ++i) {
      const auto joint = static_cast<Joint>(i);
      pose[joint] = start_[joint] + (pose[joint] - start_[joint]) * share;
    }
  }
  return pose;
}

}  // namespace paper
