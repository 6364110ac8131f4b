#include "sprite.h"

#include <algorithm>
#include <cmath>

#include "canvas.h"
#include "picture.h"

namespace engine {

void Sprite::Draw(Canvas& canvas, const Matrix& place, Colour tint) const {
  if (!picture_ || filled_ <= 0) return;
  const Matrix way = flipped_ ? place * Matrix{.x = {-1, 0}} : place;
  canvas.Light(light_);
  if (filled_ >= 1) {
    picture_->Draw(canvas, way, tint);
  } else if (fillWay_ == Fill::Clockwise) {
    DrawSector(canvas, way, tint);
  } else {
    DrawSide(canvas, way, tint);
  }
  canvas.Light(false);
}

void Sprite::DrawSide(Canvas& canvas, const Matrix& place, Colour tint) const {
  const Box box = picture_->Bounds();
  const Point size = box.Size() * filled_;
  const std::size_t masks = canvas.Masks();
  switch (fillWay_) {
    case Fill::FromLeft: canvas.Mask(place, {box.left + size.x, 0}, {-1, 0}); break;
    case Fill::FromRight: canvas.Mask(place, {box.right - size.x, 0}, {1, 0}); break;
    case Fill::FromBottom: canvas.Mask(place, {0, box.bottom + size.y}, {0, -1}); break;
    default: canvas.Mask(place, {0, box.top - size.y}, {0, 1}); break;
  }
  picture_->Draw(canvas, place, tint);
  canvas.Unmask(masks);
}

/// From straight up around its middle, half a turn at a time.
void Sprite::DrawSector(Canvas& canvas, const Matrix& place, Colour tint) const {
  const Point middle = picture_->Bounds().Middle();
  const std::size_t masks = canvas.Masks();
  const auto draw = [&](float from, float to, float lap) {
    const Point start = Direction(90 - from), end = Direction(90 - to);
    const Point inwards{start.y, -start.x};
    canvas.Mask(place, middle - inwards * lap, inwards);
    canvas.Mask(place, middle, {-end.y, end.x});
    picture_->Draw(canvas, place, tint);
    canvas.Unmask(masks);
  };
  const float angle = filled_ * 360;
  draw(0, std::min(angle, 180.f), 0);
  if (angle > 180) draw(180, angle, canvas.Pixel() / 2);  // both halves overlap, or their soft edges show
}

}  // namespace engine
