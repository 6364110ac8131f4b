#include "fingers.h"

void Fingers::Step() {
  ++now_;
  if (now_ < lifted_ && (way_.x != 0 || way_.y != 0)) {
    session_.Move(place_ + way_ * (static_cast<float>(now_ - pressed_) / static_cast<float>(lifted_ - pressed_)));
  }
  if (now_ == lifted_) session_.Release(place_ + way_);
}

void Fingers::Touch(engine::Point place, engine::Point way, int length, int rest) {
  session_.Press(place);
  place_ = place;
  way_ = way;
  pressed_ = now_;
  lifted_ = now_ + length;
  rested_ = now_ + rest;
}
