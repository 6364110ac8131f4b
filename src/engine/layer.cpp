#include "layer.h"

#include "screen.h"

namespace engine {

float Layer::HalfHeight() const {
  if (halfHeight_ > 0) return halfHeight_;
  const Point size = Screen::Get().Size();
  return kWidth / 2 * size.y / size.x;
}

Point Layer::ToScreen(Point place) const {
  const Point size = Screen::Get().Size();
  return size * 0.5f + (place - camera_) * (size.y / 2 / HalfHeight());
}

Point Layer::FromScreen(Point pixel) const {
  const Point size = Screen::Get().Size();
  return camera_ + (pixel - size * 0.5f) * (HalfHeight() / (size.y / 2));
}

}  // namespace engine
