#include "motion.h"

#include <algorithm>
#include <cmath>

namespace paper {

namespace {

constexpr float kMixing = 0.06f;  // seconds
constexpr float kAtOnce = 1000;   // a speed that ends any clip in one frame

}  // namespace

void Motion::Begin(const Clip& clip, float from, double now) {
  if (clip_) start_ = Unwound(PoseAt(now));
  clip_ = &clip;
  begun_ = marked_ = now;
  time_ = std::clamp(from, 0.f, 1.f) * clip.Length;
  mixes_ = clip.Mixes() || time_ > 0;
}

void Motion::BeginAtOnce(const Clip& clip, double now) {
  start_ = clip.At(clip.Cues.front().Time, Pose());
  clip_ = nullptr;
  Begin(clip, 0, now);
}

void Motion::Speed(float speed, double now) {
  time_ = clip_ ? TimeAt(now) : 0;
  marked_ = now;
  speed_ = std::isfinite(speed) ? std::clamp(speed, 0.f, kAtOnce) : kAtOnce;
}

float Motion::TimeAt(double now) const { return clip_->Turned(time_ + static_cast<float>(now - marked_) * speed_); }

bool Motion::IsAtRest(double now) const {
  return clip_->Rests && time_ + static_cast<float>(now - marked_) * speed_ >= clip_->Length;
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
