#include "frame.h"

#include "canvas.h"

namespace engine {

void Frame::Size(Point size) {
  if (size == size_) return;
  size_ = size;
  pixel_ = 0;
}

void Frame::Style(const Look& look) {
  look_ = look;
  pixel_ = 0;
}

void Frame::Draw(Canvas& canvas, const Matrix& place, Colour tint) const {
  if (pixel_ != canvas.Pixel()) Cut(pixel_ = canvas.Pixel());
  canvas.Draw(mesh_, place, tint);
}

void Frame::Cut(float soft) const {
  const float x = size_.x / 2, y = size_.y / 2, cut = look_.Cut;
  const Shape sheet{{{-x, cut - y}, {cut - x, -y}, {x, -y}, {x, y - cut}, {x - cut, y}, {-x, y}}};
  mesh_.clear();
  engine::Cut(mesh_, sheet, look_.Face, soft);
  if (look_.Line <= 0) return;
  const Ring& outer = sheet[0];
  const Ring inner = Grown(sheet, -look_.Line)[0];
  const auto edge = [&](std::size_t from, std::size_t to, Colour colour) {
    Ring ring;
    for (std::size_t i = from; i <= to; ++i) ring.push_back(outer[i % outer.size()]);
    for (std::size_t i = to + 1; i-- > from;) ring.push_back(inner[i % inner.size()]);
    engine::Cut(mesh_, {ring}, colour, soft);
  };
  if (inner.size() != outer.size()) return;  // nothing is cut from its corners: they are single points
  constexpr float kAway = 0.35f;             // how bright the edges are that lie away from the light
  constexpr std::size_t kUpperRight = 3, kLowerLeft = 6;
  edge(kUpperRight, kLowerLeft, look_.Light);
  edge(0, kUpperRight, Fade(look_.Light, kAway));
}

void Sheet::Draw(Canvas& canvas, const Matrix& /*place*/, Colour tint) const { canvas.Cover(tint); }

}  // namespace engine
