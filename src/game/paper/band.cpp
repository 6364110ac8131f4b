#include "band.h"

#include "engine/canvas.h"

namespace paper {

using engine::Point;

void DrawBand(engine::Canvas& canvas, std::span<const Rung> rungs, engine::Colour colour, const engine::Matrix& place) {
  static engine::Mesh mesh;  // kept for its memory
  mesh.clear();
  const float soft = 0.7f * canvas.Seen({}).Size().x / canvas.Size().x;  // all of it lies outside: less than a pixel
  const auto quad = [&](Point a, Point b, Point c, Point d, engine::Colour far) {
    mesh.insert(mesh.end(), {{a, colour}, {b, colour}, {c, far}, {a, colour}, {c, far}, {d, far}});
  };
  const bool isRing = rungs.front().One == rungs.back().One;
  for (std::size_t i = 1; i < rungs.size(); ++i) {
    const Point a = place * rungs[i - 1].One, b = place * rungs[i].One;
    const Point c = place * rungs[i].Other, d = place * rungs[i - 1].Other;
    const float outwards = std::copysign(soft, Cross(c - a, d - b));
    const auto edge = [&](Point from, Point to) {
      if (from == to) return;
      const Point out = Point{to.y - from.y, from.x - to.x} * (outwards / Length(to - from));
      quad(from, to, to + out, from + out, Fade(colour, 0));
    };
    quad(a, b, c, d, colour);
    edge(a, b);
    edge(c, d);
    if (i == 1 && !isRing) edge(d, a);
    if (i + 1 == rungs.size() && !isRing) edge(b, c);
  }
  canvas.Draw(mesh);
}

}  // namespace paper
