#include "panorama.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas.h"

namespace paper {

using engine::Point;
using engine::Ring;

void Panorama::Clear(float left, float right) {
  left_ = left;
  fields_ = static_cast<std::size_t>(std::ceil((right - left) / kField));
  layers_.clear();
  Hiding.clear();
}

void Panorama::NextLayer() { layers_.emplace_back(fields_); }

std::size_t Panorama::FieldAt(float x) const {
  return static_cast<std::size_t>(std::clamp((x - left_) / kField, 0.f, static_cast<float>(fields_ - 1)));
}

void Panorama::Close() {
  for (auto& layer : layers_) {
    for (Field& field : layer) {
      field.Bounds = {1e9f, 1e9f, -1e9f, -1e9f};
      for (const auto& [p, colour] : field.Mesh) {
        field.Bounds = {std::min(field.Bounds.left, p.x), std::min(field.Bounds.bottom, p.y),
                        std::max(field.Bounds.right, p.x), std::max(field.Bounds.top, p.y)};
      }
    }
    std::erase_if(layer, [](const Field& field) { return field.Mesh.empty(); });
  }
}

void Panorama::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const {
  // Not when one sees through it or below it. It only saves the drawing of what is hidden anyway.
  const bool hides =
      tint.a == 255 && !Hiding.empty() && canvas.Seen(place).bottom > std::ranges::min(Hiding, {}, &Point::y).y - kDeep;
  if (hides) canvas.Hide(place, Hiding);
  for (const auto& layer : layers_) {
    for (const Field& field : layer) {
      if (canvas.Sees(field.Bounds, place)) canvas.Draw(field.Mesh, place, tint);
    }
  }
}

Ring Clipped(const Ring& ring, engine::Box box) {
  Ring kept = ring;
  const auto cut = [&kept](auto depth) {  // keeps what lies deeper than 0
    Ring rest;
    for (std::size_t i = 0, j = kept.size() - 1; i < kept.size(); j = i++) {
      const Point from = kept[j], to = kept[i];
      const float a = depth(from), b = depth(to);
      if ((a > 0) != (b > 0)) rest.push_back(from + (to - from) * (a / (a - b)));
      if (b > 0) rest.push_back(to);
    }
    kept = std::move(rest);
  };
  cut([&](Point p) { return p.x - box.left; });
  if (!kept.empty()) cut([&](Point p) { return box.right - p.x; });
  if (!kept.empty()) cut([&](Point p) { return p.y - box.bottom; });
  if (!kept.empty()) cut([&](Point p) { return box.top - p.y; });
  return kept;
}

}  // namespace paper
