#include "panorama.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas.h"

namespace paper {

using engine::Point;
using engine::Ring;

void Panorama::Clear(float left, float right) {
  left_ = left;
  panels_ = static_cast<std::size_t>(std::ceil((right - left) / kPanel));
  layers_.clear();
  Hiding.clear();
}

void Panorama::NextLayer() { layers_.emplace_back(panels_); }

std::size_t Panorama::PanelAt(float x) const {
  return static_cast<std::size_t>(std::clamp((x - left_) / kPanel, 0.f, static_cast<float>(panels_ - 1)));
}

void Panorama::Close() {
  for (auto& layer : layers_) {
    for (Panel& panel : layer) {
      panel.Bounds = {1e9f, 1e9f, -1e9f, -1e9f};
      for (const auto& [p, colour] : panel.Mesh) {
        panel.Bounds = {std::min(panel.Bounds.left, p.x), std::min(panel.Bounds.bottom, p.y),
                        std::max(panel.Bounds.right, p.x), std::max(panel.Bounds.top, p.y)};
      }
    }
    std::erase_if(layer, [](const Panel& panel) { return panel.Mesh.empty(); });
  }
}

void Panorama::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const {
  // This saves the drawing of what it covers, unless one sees through it or below it.
  const bool hides =
      tint.a == 255 && !Hiding.empty() && canvas.Seen(place).bottom > std::ranges::min(Hiding, {}, &Point::y).y - kDeep;
  if (hides) canvas.Hide(place, Hiding);
  for (const auto& layer : layers_) {
    for (const Panel& panel : layer) {
      if (canvas.Sees(panel.Bounds, place)) canvas.Draw(panel.Mesh, place, tint);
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
