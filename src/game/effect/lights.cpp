#include "lights.h"

#include <algorithm>

#include "engine/random.h"

namespace game::effect {

void CircleLightList::Show(const char* state, float seconds, engine::Point place, engine::Colour colour) {
  if (seconds <= 0) return;
  paper::Effect& ring = rings_.Next(place.x, place.y);
  ring.Colours(colour);
  ring.PlayOver(state, seconds);
}

void CircleLightList::Play(float seconds, float x, float y, float shiftX, float shiftY, engine::Colour colour,
                           bool reverse) {
  Show(reverse ? "REVERSE_MOTION" : "MOTION", seconds, {x + shiftX, y + shiftY}, colour);
}

void CircleLightList::Parry(float seconds, float x, float y, bool enemy) {
  const float side = enemy ? -1.f : 1.f;
  Play(seconds, x, y, 4 * side, side, {255, 244, 148}, false);
}

void CircleLightList::Guard(float seconds, float x, float y, bool enemy) {
  Show("GUARD", seconds, {x + (enemy ? -3.f : 3.f), y}, {174, 245, 255});  // a ring would ask for an answer
}

void CircleLightList::Dodge(float seconds, float x, float y, bool enemy) {
  const float side = enemy ? -1.f : 1.f;
  Play(seconds, x, y, 3 * side, -2 * side, {131, 134, 250}, false);
}

void CircleLightList::Wake(float seconds, float x, float y) { Show("WAKE", seconds, {x, y}, {255, 210, 120}); }

void StunStar::Play(float seconds, float viewX, float viewY) {
  paper::Effect& stars = stars_.Next(viewX, viewY);
  if (seconds > 0) {
    stars.PlayOver("MOTION", seconds);
  } else {
    stars.Stop();
  }
}

void LightBall::Hold(float viewX, float viewY) {
  place_ = {viewX, viewY + 32};
  timer_ = 0;
  Enable();
}

void LightBall::HideAll() {
  Disable();
  balls_.Stop();
  betweenTime_ = kSlowest;
}

void LightBall::OnFrame(float seconds) {
  constexpr float kFaster = 1.15f, kFastest = 0.25f;
  timer_ += seconds;
  if (timer_ < betweenTime_) return;
  timer_ = 0;
  betweenTime_ = std::max(kFastest, betweenTime_ / kFaster);
  // One after another: each compiler has its own order for arguments.
  const engine::Point place{place_.x + engine::Random(-4.f, 4.f), place_.y + engine::Random(0.f, 2.f)};
  const char* const ball = engine::Random(2) ? "B" : "A";
  balls_.Next(place.x, place.y).Play(ball, engine::Random(0.8f, 1.2f));
}

}  // namespace game::effect
