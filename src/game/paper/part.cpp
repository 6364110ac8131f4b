#include "part.h"

#include <algorithm>

#include "engine/canvas.h"

namespace paper {

using engine::Colour;
using engine::Matrix;
using engine::Point;

namespace {

constexpr Point kAway{0.62f, -0.78f};                    // the direction in which the light falls
constexpr float kLitEdge = 0.5f;                         // how wide the lit edge is, on figures of any size
constexpr float kHalo = 5;                               // the radius of a glow, on figures of any size
constexpr float kLightShare = 0.7f, kDarkShare = 0.36f;  // what edges take of the land's light, shades of its dark

/// The corners of the convex outline around all pieces, against the clock.
std::vector<Point> HullOf(const std::vector<Part::Piece>& pieces) {
  std::vector<Point> all;
  for (const Part::Piece& piece : pieces) {
    for (const engine::Ring& ring : piece.Shape) all.insert(all.end(), ring.begin(), ring.end());
  }
  std::ranges::sort(all, [](Point a, Point b) { return a.x != b.x ? a.x < b.x : a.y < b.y; });
  std::vector<Point> hull;
  for (int side = 0; side < 2; ++side) {
    const std::size_t first = hull.size();
    for (const Point p : all) {
      while (hull.size() >= first + 2 && Cross(hull.back() - hull[hull.size() - 2], p - hull.back()) <= 0) {
        hull.pop_back();
      }
      hull.push_back(p);
    }
    hull.pop_back();
    std::ranges::reverse(all);
  }
  return hull;
}

/// The size for which it is cut: at most a fifth from its own, so that many sizes share a few cuts.
float SizeClass(const Matrix& place) {
  const float size = std::max({Length(place.x), Length(place.y), 0.05f});
  return std::exp2(std::round(2 * std::log2(size)) / 2);
}

}  // namespace

Part::Drawing::Drawing(std::vector<Piece> pieces) : Pieces(std::move(pieces)) {
  if (Pieces.empty()) return;  // it is drawn wrong
  Hull = HullOf(Pieces);
  engine::Shape all;
  for (const Piece& piece : Pieces) all.insert(all.end(), piece.Shape.begin(), piece.Shape.end());
  Bounds = engine::BoundsOf(all);
}

float Part::Lowest(const Matrix& place) const {
  float lowest = 1e9f;
  for (const Point p : Drawn().Hull) lowest = std::min(lowest, place.x.y * p.x + place.y.y * p.y);
  return lowest + place.place.y;
}

Part::Cuts& Part::CutsFor(float pixel, const Matrix& place) const {
  const float size = SizeClass(place);
  if (!cuts_.empty() && cuts_.front().Pixel != pixel) cuts_.clear();  // the window has another size
  for (Cuts& cuts : cuts_) {
    if (cuts.Size == size) return cuts;
  }
  return cuts_.emplace_back(pixel, size);
}

void Part::CutLit(engine::Stencil& out, const Cuts& cuts, Point away) const {
  const float soft = cuts.Pixel / cuts.Size;
  int ink = 0;
  for (const Piece& piece : Pieces()) {
    if (piece.Halo) {
      out.AddGlow(engine::BoundsOf(piece.Shape).Middle(), kHalo / cuts.Size, ink + 1, 0.6f, 16);
    }
    if (piece.Flat) {
      out.Add(piece.Shape, ink + 1, soft);
    } else {
      const float depth = (piece.Soft ? 0.75f : 0.45f) * std::min(piece.Size.x, piece.Size.y);
      const auto outline = [&](float by) { return Moved(piece.Shape, Matrix::At(away * by)); };
      out.Add(piece.Shape, ink, {outline(kLitEdge / cuts.Size), outline(std::max(1 / cuts.Size, depth))}, soft);
    }
    ink += 3;
  }
}

const engine::Stencil& Part::LitCut(float pixel, const Matrix& place) const {
  const bool mirrored = place.Area() < 0;
  const float angle = AngleOf(mirrored ? place.x * -1 : place.x);
  const int step = (static_cast<int>(std::lround(angle / kStep)) + kSteps) % kSteps;
  Cuts& cuts = CutsFor(pixel, place);
  engine::Stencil& cut = cuts.Lit[static_cast<std::size_t>(mirrored ? kSteps + step : step)];
  if (cut.Empty()) {
    Point away = Matrix::At({}, static_cast<float>(-step * kStep)) * kAway;
    if (mirrored) away.x *= -1;
    CutLit(cut, cuts, away);
  }
  return cut;
}

Part::Inks Part::InksOf(const Tones& tones, const Light& light, Colour tint) const {
  Inks inks;
  Colour* ink = inks.data();
  for (const Piece& piece : Pieces()) {
    const Tone& tone = tones[static_cast<std::size_t>(piece.Tone)];
    *ink++ = Multiply(tint, Mix(tone.Base, light.Lit, kLightShare));
    *ink++ = Multiply(tint, tone.Base);
    *ink++ = Multiply(tint, tone.Shade ? *tone.Shade : Mix(tone.Base, light.Dark, kDarkShare));
  }
  for (Colour* faded = inks.data(); light.Clear < 1 && faded != ink; ++faded) {
    const std::uint8_t alpha = faded->a;
    *faded = Mix(light.Haze, *faded, light.Clear);
    faded->a = alpha;
  }
  return inks;
}

void Part::Draw(engine::Canvas& canvas, const Matrix& place, const Tones& tones, const Light& light,
                Colour tint) const {
  const Inks inks = InksOf(tones, light, tint);
  canvas.Draw(LitCut(canvas.Pixel(), place), std::span(inks).first(3 * Pieces().size()), place);
}

void Part::Bake(engine::Mesh& out, const Matrix& place, const Tones& tones, const Light& light, float pixel) const {
  const Inks inks = InksOf(tones, light, engine::kWhite);
  for (const auto& [at, ink, alpha] : LitCut(pixel, place).Corners()) {
    out.push_back({place * at, Fade(inks[ink], static_cast<float>(alpha) / 255)});
  }
}

void Part::DrawFlat(engine::Canvas& canvas, const Matrix& place, Colour colour) const {
  Cuts& cuts = CutsFor(canvas.Pixel(), place);
  const bool isSheer = colour.a < 255;
  engine::Stencil& stencil = isSheer ? cuts.Sheer : cuts.Flat;
  if (stencil.Empty()) {
    for (const Piece& piece : Pieces()) {
      if (piece.Flat) continue;  // eyes and marks do not show in one colour
      const float soft = cuts.Pixel / cuts.Size;
      isSheer ? stencil.AddSheer(piece.Shape, 0, soft) : stencil.Add(piece.Shape, 0, soft);
    }
  }
  canvas.Draw(stencil, {&colour, 1}, place);
}

void Part::DrawLine(engine::Canvas& canvas, const Matrix& place, float width, Colour colour) const {
  Cuts& cuts = CutsFor(canvas.Pixel(), place);
  if (cuts.LineWidth != width) {
    cuts.LineWidth = width;
    cuts.Line = {};
    for (const Piece& piece : Pieces()) {
      cuts.Line.Add(Grown(piece.Shape, width / cuts.Size), 0, cuts.Pixel / cuts.Size);
    }
  }
  canvas.Draw(cuts.Line, {&colour, 1}, place);
}

}  // namespace paper
