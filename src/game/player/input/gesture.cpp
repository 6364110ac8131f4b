#include "gesture.h"

#include <algorithm>
#include <cmath>

#include "engine/log.h"
#include "game/core/measures.h"
#include "input.h"

namespace game::player {

using engine::Point;

namespace {

// All times are in seconds.
constexpr float kSampleTime = 0.02f;     // longer than a step of the game, so each gives one point at most
constexpr float kHoldTime = 0.2f;        // a longer touch is a hold
constexpr float kAutoClickTime = 0.04f;  // between taps that go on by themselves
constexpr int kTicksBeforeTaps = 4;      // so many of these times pass without one
constexpr float kRefusedTime = 0.22f;    // in which a refused key is offered again,
constexpr float kOfferTime = 0.032f;     // each time after so long
constexpr float kDegrees = 57.29578f;    // in a radian

float Distance(Point a, Point b) { return std::hypot(b.x - a.x, b.y - a.y); }

/// A flick to a side may lean up to 60 degrees up or down.
ActionKey DirectionOf(float angle) {
  if (std::abs(angle) <= 60) return ActionKey::FLICK_RIGHT;
  if (std::abs(angle) >= 120) return ActionKey::FLICK_LEFT;
  return angle > 0 ? ActionKey::FLICK_UP : ActionKey::FLICK_DOWN;
}

/// Not a hold: if it began only after the finger has left, nothing would end it.
bool IsOfferedAgain(ActionKey key) {
  return key == ActionKey::KEY_L_CLICK || key == ActionKey::KEY_R_CLICK ||
         (key >= ActionKey::FLICK_UP && key <= ActionKey::FLICK_RIGHT);
}

}  // namespace

void FingerTrail::Update(float realSeconds, Point finger) {
  timer_ += realSeconds;
  if (timer_ < kSampleTime) return;
  timer_ -= kSampleTime;
  points_[oldest_] = finger;
  oldest_ = (oldest_ + 1) % points_.size();
}

ActionKey FingerTrail::FindFlick(float flickRatio) const {
  const Point start = points_[oldest_];
  Point end = start;
  for (std::size_t back = 1; back < points_.size(); ++back) {
    const Point point = points_[(oldest_ + points_.size() - back) % points_.size()];
    if (Distance(start, point) > Distance(start, end)) end = point;
  }
  const float distance = Distance(start, end);
  if (distance / kLayoutWidth < flickRatio) return ActionKey::NONE;
  const float angle = std::atan2(end.y - start.y, end.x - start.x) * kDegrees;
  engine::LogInformation("FindFlick Distance = ", distance, " Ratio = ", flickRatio, " Angle = ", angle);
  return DirectionOf(angle);
}

void Gesture::FlickRatio(float ratio) { flickRatio_ = std::clamp(ratio, kLeastFlickRatio, kMostFlickRatio); }

void Gesture::StopAutoClick() {
  if (!std::exchange(autoClick_, false)) return;
  Input::Get().OnAutoClick(false);
}

ActionKey Gesture::Click() const { return isLeft_ ? ActionKey::KEY_L_CLICK : ActionKey::KEY_R_CLICK; }

void Gesture::Forget() {
  refusedKey_ = ActionKey::NONE;
  holdWaits_ = false;
  StopAutoClick();
  if (touched_) sentKey_ = Click();
}

void Gesture::OnPointerDown(Point finger) {
  finger_ = finger;
  sentKey_ = ActionKey::NONE;
  touched_ = true;
  holdWaits_ = isLeft_;
  holdSent_ = false;
  holdTimer_ = 0;
  autoClick_ = !isLeft_;
  autoTicks_ = 0;
  autoTimer_ = 0;
  trail_.Reset(finger);
  Enable();
}

/// A finger that rests after a flick still begins a hold.
void Gesture::OnDrag(Point finger) {
  finger_ = finger;
  const ActionKey flick = trail_.FindFlick(flickRatio_);
  if (flick == ActionKey::NONE || flick == sentKey_) return;  // the same way again is no new flick
  sentKey_ = flick;
  StopHold();
  StopAutoClick();
  Send(flick);
  trail_.Reset(finger);  // the next flick needs a movement of its own
}

/// A flick may end between two samples of the finger's way, so its last point is looked at, too.
bool Gesture::OnPointerUp(Point finger) {
  trail_.Update(kSampleTime, finger);
  OnDrag(finger);
  const bool wasAutoClick = IsAutoClick();
  if (LetGo() || sentKey_ != ActionKey::NONE) return false;
  if (wasAutoClick) Tap();  // a last one: the caller might take it for a question about a sign
  return !wasAutoClick;
}

bool Gesture::LetGo() {
  touched_ = false;
  StopAutoClick();
  holdWaits_ = false;
  return StopHold();
}

/// While the first finger holds something, only that counts.
void Gesture::OnTapBeside() {
  if (!holdSent_ && !IsAutoClick()) Tap();
}

bool Gesture::IsAutoClick() const { return autoClick_ && autoTicks_ >= kTicksBeforeTaps; }

bool Gesture::StopHold() {
  if (!std::exchange(holdSent_, false)) return false;
  Send(ActionKey::KEY_L_RELEASE);
  return true;
}

void Gesture::Send(ActionKey key) {
  if (Input::Get().Take(key) || !IsOfferedAgain(key)) return;
  refusedKey_ = key;
  refusedTimer_ = offerTimer_ = 0;
  Enable();
}

void Gesture::OnFrame(float seconds) {
  const float realSeconds = engine::Loop::Current().RealDelta();
  if (touched_) trail_.Update(realSeconds, finger_);
  if (holdWaits_) UpdateHold(realSeconds);
  if (autoClick_) UpdateAutoClick(seconds);
  if (refusedKey_ != ActionKey::NONE) OfferAgain(realSeconds);
  if (!touched_ && refusedKey_ == ActionKey::NONE) Disable();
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
  if (++autoTicks_ == kTicksBeforeTaps) Input::Get().OnAutoClick(true);
  if (autoTicks_ <= kTicksBeforeTaps) return;
  if (Input::Get().IsAlive()) {
    Send(ActionKey::KEY_R_AUTO_CLICK);
  } else {
    StopAutoClick();
  }
}

void Gesture::OfferAgain(float realSeconds) {
  refusedTimer_ += realSeconds;
  offerTimer_ += realSeconds;
  if (offerTimer_ >= kOfferTime) {
    offerTimer_ = 0;
    const bool taken = Input::Get().Take(refusedKey_);
    engine::LogInformation("ResumeSendKey = ", refusedKey_, taken ? "True" : "False");
    if (taken) refusedKey_ = ActionKey::NONE;
  }
  if (refusedTimer_ >= kRefusedTime) refusedKey_ = ActionKey::NONE;
}

}  // namespace game::player
