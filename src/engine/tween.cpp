#include "tween.h"

#include "curve.h"
#include "number.h"

namespace engine {

void Tween::Start(const Way& way) {
  way_ = way;
  time_ = 0;
  Cancel<&Tween::Begin>();
  if (way.Delay <= 0) return Begin();
  Disable();
  After<&Tween::Begin>(way.Delay);
}

void Tween::Begin() {
  if (way_.Length <= 0) {
    Disable();
    return Show(1);
  }
  Enable();
  Show(0);
}

void Tween::OnFrame(float seconds) {
  time_ += seconds;
  if (time_ + kSlack >= way_.Length) {
    Disable();
    return Show(1);
  }
  const float share = time_ / way_.Length;
  if (way_.Along || way_.Whole) return Show(share);
  call_(show_, way_.From + (way_.To - way_.From) * share);
}

/// Kept apart: without it, the step of a plain tween is a few instructions.
[[gnu::noinline]] void Tween::Show(float share) const {
  const float along = way_.Along ? (*way_.Along)(share) : share;
  const float value = along == 1 ? way_.To : way_.From + (way_.To - way_.From) * along;  // the sum may miss its end
  call_(show_, way_.Whole ? static_cast<float>(Nearest(value)) : value);
}

}  // namespace engine
