#include "gesture.h"

#include <algorithm>
#include <cmath>

#include "engine/log.h"
#include "game/core/measures.h"
#include "input.h"

namespace game::player {

using engine::Point;

namespace {

constexpr float kSampleTime = 0.02f;
constexpr float kHoldTime = 0.2f;
constexpr float kAutoClickTime = 0.04f;
constexpr int kAutoClickShown = 4;  // of these times, and then it begins
constexpr float kResumeTime = 0.22f;
constexpr float kResumeUpdateTime = 0.032f;

float Distance(Point a, Point b) { return std::hypot(b.x - a.x, b.y - a.y); }

ActionKey DirectionOf(float angle) {
  if (std::abs(angle) <= 60) return ActionKey::FLICK_RIGHT;
  if (std::abs(angle) >= 120) return ActionKey::FLICK_LEFT;
  return angle > 0 ? ActionKey::FLICK_UP : ActionKey::FLICK_DOWN;
}

bool IsResumed(ActionKey key) {
  return key == ActionKey::KEY_L_CLICK || key == ActionKey::KEY_R_CLICK ||
         (key >= ActionKey::FLICK_UP && key <= ActionKey::FLICK_RIGHT);
}

}  // namespace

void PointDataHistory::Reset(Point point) {
  points_.fill(point);
  oldest_ = 1;
}

void PointDataHistory::Update(float realSeconds, Point finger) {
  timer_ += realSeconds;
  if (timer_ < kSampleTime) return;
  timer_ -= kSampleTime;
  points_[oldest_] = finger;
  oldest_ = (oldest_ + 1) % points_.size();
}

ActionKey PointDataHistory::FindFlick(float flickRatio) const {
  const Point start = points_[oldest_];
  Point end = start;
  for (std::size_t back = 1; back < points_.size(); ++back) {
    const Point point = points_[(oldest_ + points_.size() - back) % points_.size()];
    if (Distance(start, point) > Distance(start, end)) end = point;
  }
  const float distance = Distance(start, end);
  if (distance <= 0 || distance / kLayoutWidth < flickRatio) return ActionKey::NONE;
  const float angle = std::atan2(end.y - start.y, end.x - start.x) * 57.29578f;
  engine::LogInformation("FindFlick Distance = ", distance, " Ratio = ", flickRatio, " Angle = ", angle);
  return DirectionOf(angle);
}

void Gesture::FlickRatio(float ratio) { flickRatio_ = std::clamp(ratio, kLeastFlickRatio, kMostFlickRatio); }

void Gesture::SuspendAutoClick() {
  if (!std::exchange(autoClick_, false)) return;
  Input::Get().OnAutoClick(false);
}

ActionKey Gesture::Click() const { return isLeft_ ? ActionKey::KEY_L_CLICK : ActionKey::KEY_R_CLICK; }

void Gesture::Forget() {
  resumeKey_ = ActionKey::NONE;
  holdWaits_ = false;
  SuspendAutoClick();
  if (touched_) sentKey_ = Click();  // its end is no tap
}

void Gesture::OnPointerDown(Point finger) {
  finger_ = finger;
  sentKey_ = ActionKey::NONE;
  touched_ = true;
  holdWaits_ = isLeft_;
  holdSent_ = false;
  holdTimer_ = 0;
  if (!isLeft_ && !autoClick_) {
    autoClick_ = true;
    autoCount_ = 0;
    autoTimer_ = 0;
  }
  history_.Reset(finger);
  Enable();
}

void Gesture::OnDrag(Point finger) {
  finger_ = finger;
  const ActionKey flick = history_.FindFlick(flickRatio_);
  if (flick == ActionKey::NONE || flick == sentKey_) return;
  sentKey_ = flick;
  if (holdSent_ && StopHold()) Send(ActionKey::KEY_L_RELEASE);
  SuspendAutoClick();
  Send(flick);
  history_.Reset(finger);  // another flick needs another movement
}

/// A flick may be over before the next sample of its way: it is judged once more, up to its end.
bool Gesture::OnPointerUp(Point finger) {
  history_.Update(kSampleTime, finger);
  OnDrag(finger);
  touched_ = false;
  const bool ran = IsAutoClick(), held = StopHold();
  SuspendAutoClick();
  if (held) Send(ActionKey::KEY_L_RELEASE);
  if (held || sentKey_ != ActionKey::NONE) return false;
  if (ran) Tap();
  return !ran;
}

/// While the first one holds, only that counts.
void Gesture::OnTapBeside() {
  if (!holdSent_ && !IsAutoClick()) Tap();
}

bool Gesture::IsAutoClick() const { return autoClick_ && autoCount_ >= kAutoClickShown; }

bool Gesture::StopHold() {
  holdWaits_ = false;
  return std::exchange(holdSent_, false);
}

bool Gesture::Send(ActionKey key) {
  if (Input::Get().Take(key)) return true;
  if (IsResumed(key)) {
    resumeKey_ = key;
    resumeTimer_ = resumeUpdate_ = 0;
    Enable();
  }
  return false;
}

void Gesture::OnFrame(float seconds) {
  const float realSeconds = engine::Loop::Current().RealDelta();
  if (touched_) history_.Update(realSeconds, finger_);
  if (holdWaits_) UpdateHold(realSeconds);
  if (autoClick_) UpdateAutoClick(seconds);
  if (resumeKey_ != ActionKey::NONE) Resume(realSeconds);
  if (!touched_ && resumeKey_ == ActionKey::NONE) Disable();
}

void Gesture::UpdateHold(float realSeconds) {
  holdTimer_ += realSeconds;
  if (holdTimer_ < kHoldTime) return;
  holdWaits_ = false;
  holdSent_ = true;
  Send(ActionKey::KEY_L_HOLD);
}

void Gesture::UpdateAutoClick(float seconds) {
  autoTimer_ += seconds;
  if (autoTimer_ < kAutoClickTime) return;
  autoTimer_ = 0;
  if (++autoCount_ == kAutoClickShown) Input::Get().OnAutoClick(true);
  if (autoCount_ <= kAutoClickShown) return;
  if (Input::Get().IsAlive()) {
    Send(ActionKey::KEY_R_AUTO_CLICK);
  } else {
    SuspendAutoClick();
  }
}

void Gesture::Resume(float realSeconds) {
  resumeTimer_ += realSeconds;
  resumeUpdate_ += realSeconds;
  if (resumeUpdate_ >= kResumeUpdateTime) {
    resumeUpdate_ = 0;
    const bool taken = Input::Get().Take(resumeKey_);
    engine::LogInformation("ResumeSendKey = ", resumeKey_, taken ? "True" : "False");
    if (taken) resumeKey_ = ActionKey::NONE;
  }
  if (resumeTimer_ >= kResumeTime) resumeKey_ = ActionKey::NONE;
}

}  // namespace game::player
