#include "strata.h"

#include <algorithm>
#include <cmath>

#include "terrain.h"

namespace paper {

using engine::Ink;
using engine::Matrix;
using engine::Point;
using engine::Ring;

namespace {

constexpr float kLowest = -1e5f;  // nobody looks down so far

float LowestIn(const Ring& edge, float left, float right) {
  float lowest = std::min(HeightAt(edge, left), HeightAt(edge, right));
  for (const Point p : edge) {
    if (p.x > left && p.x < right) lowest = std::min(lowest, p.y);
  }
  return lowest;
}

}  // namespace

float HeightAt(const Ring& edge, float x) {
  for (std::size_t i = 1; i < edge.size(); ++i) {
    const Point a = edge[i - 1], b = edge[i];
    if (x <= b.x) return a.y + (b.y - a.y) * std::clamp((x - a.x) / std::max(b.x - a.x, 0.01f), 0.f, 1.f);
  }
  return edge.back().y;
}

Ring FootBelow(const Ring& edge) { return {{edge.front().x, kLowest}, {edge.back().x, kLowest}}; }

Strata::Heights Strata::HeightsOf(const std::function<float(int column)>& height) const {
  Heights heights;
  for (std::size_t border = 0; border <= out_.Panels(); ++border) {  // asks for the column to the right of each
    heights.push_back(height(static_cast<int>(std::floor(out_.LeftOf(border) / kColumn + 1))));
  }
  return heights;
}

void Strata::Add(const Ring& edge, const Ring& foot, const Tones& tones, const Heights& from, const Ring& cover) {
  constexpr float kLap = 0.8f;  // panels overlap a little, faces more than lips, or their soft borders would show
  const auto sheet = [&](float down) {
    Ring ring = edge;
    for (Point& p : ring) p = p + Point{down * 0.6f, -down};  // the light comes from the upper left
    ring.insert(ring.end(), foot.rbegin(), foot.rend());
    return ring;
  };
  const auto covered = [&](float left, float right) { return LowestIn(cover, left, right) - 2; };  // 2: or a gap shows
  const auto underFace = [&](float left, float right) {  // the face, more to the right, hides the lip except its ends
    const bool ends = left < edge.front().x + 2 || right > edge.back().x - 2;
    return ends ? covered(left, right) : LowestIn(edge, left - 2, right) - tones.Rim - 2;
  };
  Fill(sheet(0), tones.Lip, from, underFace, kLap);
  Fill(sheet(tones.Rim), Ink({{-tones.Rim - tones.Length, tones.Lower}, {-tones.Rim, tones.Upper}}), from, covered,
       2 * kLap);
}

void Strata::Fill(const Ring& ring, const Ink& ink, const Heights& from, const Floor& floor, float overlap) {
  engine::Mesh cut;
  for (std::size_t panel = 0; panel < out_.Panels(); ++panel) {
    const float left = out_.LeftOf(panel) - overlap, right = out_.LeftOf(panel + 1) + overlap;
    const Ring part = Clipped(ring, {left, floor(left, right), right, 1e6f});
    if (part.size() < 3) continue;
    // The tone falls from a slanting line: it is cut where that line is level.
    const float slope = (from[panel + 1] - from[panel]) / Panorama::kPanel;
    const Matrix leaning{{1, slope}, {0, 1}, {0, from[panel] - slope * out_.LeftOf(panel)}};
    const Matrix level{{1, -slope}, {0, 1}, {0, -leaning.place.y}};
    cut.clear();
    engine::Cut(cut, Moved({part}, level), ink, pixel_);
    for (engine::Corner& corner : cut) corner.place = leaning * corner.place;
    engine::Mesh& out = out_.At(panel);
    out.insert(out.end(), cut.begin(), cut.end());
  }
}

}  // namespace paper
