#include "lights.h"

#include <algorithm>

#include "engine/random.h"

namespace game::effect {

void CircleLight::Show(const char* state, float seconds, engine::Point place, engine::Colour colour) {
  if (seconds <= 0) return;
  paper::Effect& ring = rings_.Next(place.x, place.y);
  ring.Colour(colour);
  ring.PlayOver(state, seconds);
}

void CircleLight::Play(float seconds, float x, float y, engine::Colour colour, bool isReversed) {
  Show(isReversed ? "REVERSE_MOTION" : "MOTION", seconds, {x, y}, colour);
}

// The next three lie a little ahead of the hero, where blows come from.
void CircleLight::Parry(float seconds, float x, float y) { Play(seconds, x + 4, y + 1, {255, 244, 148}); }

void CircleLight::Dodge(float seconds, float x, float y) { Play(seconds, x + 3, y - 2, {131, 134, 250}); }

void CircleLight::Guard(float seconds, float x, float y) { Show("GUARD", seconds, {x + 3, y}, {174, 245, 255}); }

void CircleLight::Wake(float seconds, float x, float y) { Show("WAKE", seconds, {x, y}, {255, 210, 120}); }

void LightBall::Hold(float x, float y) {
  place_ = {x, y};
  sinceLast_ = 0;
  Enable();
}

void LightBall::Hide() {
  Disable();
  balls_.Hide();
  pause_ = kLongestPause;
}

void LightBall::OnFrame(float seconds) {
  constexpr float kFaster = 1.15f, kShortestPause = 0.25f;
  sinceLast_ += seconds;
  if (sinceLast_ < pause_) return;
  sinceLast_ = 0;
  pause_ = std::max(kShortestPause, pause_ / kFaster);
  // Chance is asked in separate statements: compilers differ in which argument of a call they work out first.
  const engine::Point place{place_.x + engine::Random(-4.f, 4.f), place_.y + engine::Random(0.f, 2.f)};
  const char* const ball = engine::Random(2) ? "B" : "A";
  balls_.Next(place.x, place.y).Play(ball, engine::Random(0.8f, 1.2f));
}

}  // namespace game::effect
