#include "swing_reflection.h"

#include <algorithm>

#include "engine/curve.h"
#include "engine/screen.h"
#include "game/core/measures.h"

namespace game::player::view {

// The effect is spelt like this in effects.txt.
SwingReflection::SwingReflection() : item_(engine::Screen::Get().World, "SwingRefrection", {}, kEffectDepth) {}

void SwingReflection::Play(const engine::Picture* picture, float seconds, int startX, int endX, int startY, int endY,
                           float scale) {
  constexpr float kShift = 12;   // sideways and upwards, from the player's feet to his swing
  constexpr float kHeight = 24;  // of the arc, over its higher end
  if (seconds <= 0) return;      // an enemy behind the player is hit at once
  start_ = {ToViewX(startX) + kShift, ToViewY(startY) + kShift};
  end_ = {ToViewX(endX), ToViewY(endY) + kShift};
  top_ = std::max(start_.y, end_.y) + kHeight;
  seconds_ = seconds;
  time_ = 0;
  item_.Item(picture);
  item_.Scale(scale);
  Show(0);
  item_.Play("MOTION");
  Enable();
}

void SwingReflection::OnFrame(float seconds) {
  time_ += seconds;
  if (time_ >= 2 * seconds_) return Hide();  // it has hit nobody
  Show(time_ / seconds_);
}

void SwingReflection::Show(float share) {
  using Curve = engine::Curve;
  const float y = share < 0.5f ? start_.y + (top_ - start_.y) * Curve::Ease(Curve::Way::Soft, 2 * share)
                               : top_ - (top_ - end_.y) * Curve::Ease(Curve::Way::Fast, std::min(1.f, 2 * share - 1));
  item_.Place({start_.x + (end_.x - start_.x) * share, y});
}

void SwingReflection::Hide() {
  Disable();
  item_.Stop();
}

}  // namespace game::player::view
