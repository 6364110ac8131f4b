#include "effect_painter.h"

#include <algorithm>

#include "cut_shapes.h"
#include "digits.h"
#include "engine/picture.h"
#include "part.h"

namespace paper {

using engine::Colour;
using engine::Matrix;
using engine::Point;

namespace {

constexpr Point kShadow{0.9f, -1.3f};  // from a piece to its shadow
constexpr float kShadowAlpha = 0.4f;
constexpr Colour kHeart{255, 250, 240, 255};  // nearly white
constexpr Colour kLine{29, 27, 38, 255};      // around letters and digits

// The numbers of a piece: a ring or an arc has its width as the third, a trail its seconds and its width, a text its
// height.

bool IsRim(const Piece& piece) { return piece.What == Piece::Kind::Ring || piece.What == Piece::Kind::Arc; }

/// Length and width of a rim are cut, those of all others are scaled.
Matrix PlaceOf(const Channels& at, bool isRim) {
  const Point ray = engine::Direction(at.Way) * at.Far;
  const Point scale = isRim ? Point{1, 1} : Point{at.Long, at.Wide};
  return Matrix::At({at.X + ray.x, at.Y + ray.y * at.Flat}, at.Way + at.Turn, scale * at.Size);
}

/// How much of a pixel the slimmest side of a cut or a rim covers: what is slimmer than a pixel shows so much less.
/// Other pieces fade only as they shrink to nothing.
float Cover(const Piece& piece, const Channels& at, const Matrix& place, float pixel) {
  Point size{1, 1};
  if (piece.What == Piece::Kind::Cut) size = piece.Cut->Bounds().Size();
  if (IsRim(piece)) size = size * (piece.Numbers[2] * at.Wide);
  return std::min({1.f, size.x * Length(place.x) / pixel, size.y * Length(place.y) / pixel});
}

}  // namespace

void EffectPainter::Draw(const State& state, float time, const Matrix& place, Colour tint, int seed) {
  now_ = place;
  Draw(state, time, place, tint, nullptr, seed);
}

void EffectPainter::Draw(const State& state, float time, const Matrix& place, Colour tint, const Copy* in, int seed) {
  for (const Piece& piece : state.Pieces) {
    for (int i = 0; i < piece.Copies; ++i) {
      const Channels at = piece.At(time, i, seed);
      if (!piece.Lives(time, at) || at.Fade <= 0 || at.Size * at.Long * at.Wide == 0) continue;
      const Matrix there = place * PlaceOf(at, IsRim(piece));
      const float fade = std::min(1.f, at.Fade) * Cover(piece, at, there, canvas_.Pixel());
      const Copy copy{in, &piece, i, seed, piece.Born(at), at.Slow, fade * (in ? in->Fade : 1)};
      canvas_.Light(piece.Add);
      Draw(copy, at, time, there, tint);
      canvas_.Light(false);
    }
  }
}

void EffectPainter::Draw(const Copy& copy, const Channels& at, float time, const Matrix& place, Colour tint) {
  const Piece& piece = *copy.Piece;
  const Colour colour = piece.Colour.In(area_, tint);
  switch (piece.What) {
    case Piece::Kind::State: {
      const Colour inner = piece.Colour ? colour : tint;
      return Draw(*piece.Inner, (time - copy.Born) / copy.Slow, place, inner, &copy, copy.Seed + copy.Number);
    }
    case Piece::Kind::Cut: return DrawCut(*piece.Cut, copy, place, colour);
    case Piece::Kind::Ring:
    case Piece::Kind::Arc: return DrawRim(copy, at, place, colour);
    case Piece::Kind::Trail: return DrawTrail(copy, piece.Numbers[1] * Length(place.y), time, colour);
    case Piece::Kind::Text:
    case Piece::Kind::Digits: return DrawText(copy, place, colour);
    case Piece::Kind::Glow:
    case Piece::Kind::Beam: {
      constexpr float kAdded = 0.6f;  // or bright things burn out
      return canvas_.Draw(piece.Light, place, Shown(engine::Fade(colour, piece.Add ? kAdded : 1), copy));
    }
    case Piece::Kind::Picture: return piece.Picture->Draw(canvas_, place, Shown(engine::kWhite, copy));
    case Piece::Kind::Item:
      if (!given_.Item) return;
      const Point middle = given_.Item->Bounds().Middle();
      return given_.Item->Draw(canvas_, place * Matrix::At(middle * -1), Shown(engine::kWhite, copy));
  }
}

/// A silhouette on its shadow, perhaps with a white heart.
void EffectPainter::DrawCut(const Part& part, const Copy& copy, const Matrix& place, Colour colour) {
  const Piece& piece = *copy.Piece;
  if (!piece.Thin && !piece.Add) {
    part.DrawFlat(canvas_, Matrix::At(kShadow) * place, Shown(engine::Fade(area_[Hue::dark], kShadowAlpha), copy));
  }
  part.DrawFlat(canvas_, place, Shown(colour, copy));
  if (piece.Core) part.DrawFlat(canvas_, place * Matrix::At({}, 0, piece.Heart), Shown(kHeart, copy));
}

void EffectPainter::DrawRim(const Copy& copy, const Channels& at, const Matrix& place, Colour colour) {
  const Piece& piece = *copy.Piece;
  static std::vector<Rung> rim;
  const auto cut = [&](float wide) {
    piece.What == Piece::Kind::Ring ? CutRing(rim, piece.Numbers, wide) : CutArc(rim, piece.Numbers, at.Long, wide);
  };
  cut(at.Wide);
  if (!piece.Thin && !piece.Add) {
    DrawBand(canvas_, rim, Shown(engine::Fade(area_[Hue::dark], kShadowAlpha), copy), Matrix::At(kShadow) * place);
  }
  DrawBand(canvas_, rim, Shown(colour, copy), place);
  if (!piece.Core) return;
  cut(at.Wide / 2);
  DrawBand(canvas_, rim, Shown(kHeart, copy), place);
}

void EffectPainter::DrawText(const Copy& copy, const Matrix& place, Colour colour) {
  const float size = copy.Piece->Numbers[0];
  if (copy.Piece->What == Piece::Kind::Digits) {
    return DrawDigits(canvas_, place, given_.Text, size, Shown(colour, copy), Shown(kLine, copy));
  }
  const Matrix foot = place * Matrix::At({0, -0.36f * size});  // so the middle of capitals lies at the place
  canvas_.Write(given_.Text, size, foot, 0.5f, Shown(colour, copy), Shown(kLine, copy));
}

Colour EffectPainter::Shown(Colour colour, const Copy& copy) const {
  return engine::Fade(engine::Multiply(colour, given_.Tint), copy.Fade);
}

Matrix EffectPainter::Was(const Copy* copy, float time) const {
  if (!copy) return given_.Trace.At(time, now_);
  const Channels at = copy->Piece->At(std::max(copy->Born, time), copy->Number, copy->Seed);
  const float outer = copy->Outer ? time * copy->Outer->Slow + copy->Outer->Born : time;
  return Was(copy->Outer, outer) * PlaceOf(at, IsRim(*copy->Piece));
}

/// A ribbon of seven cuts: widest close behind its head, pointed at its end. A torn one falls into scraps.
void EffectPainter::DrawTrail(const Copy& copy, float width, float time, Colour colour) {
  constexpr int kCuts = 7;
  constexpr float kScraps[kCuts] = {0.7f, 1, 0.6f, 0.95f, 0.7f, 1, 0.8f};
  const Piece& piece = *copy.Piece;
  Point way[kCuts + 1], side[kCuts + 1];
  for (int i = 0; i <= kCuts; ++i) {
    const float back = piece.Numbers[0] * static_cast<float>(i) / kCuts;
    way[i] = Was(&copy, std::max(0.f, time - back)).place;
  }
  if (Length(way[kCuts] - way[0]) < 1) return;
  for (int i = 0; i <= kCuts; ++i) {
    const Point along = way[std::min(kCuts, i + 1)] - way[std::max(0, i - 1)];
    const float length = std::max(0.01f, Length(along));
    side[i] = Point{-along.y, along.x} * (width / 2 * (1 - static_cast<float>(i) / kCuts) / length);
  }
  const auto scraps = [&](Colour ink, Point moved) {
    for (int i = 0; i < kCuts; ++i) {
      const Point a = way[i], b = way[i + 1], out = side[i] * kScraps[i];
      const Rung scrap[] = {{a, a * 0.5f + b * 0.5f - out}, {a * 0.6f + b * 0.4f + out, b}};
      DrawBand(canvas_, scrap, Shown(ink, copy), Matrix::At(moved));
    }
  };
  if (piece.Torn) {  // scraps are paper and have a shadow; a ribbon is light
    scraps(engine::Fade(area_[Hue::dark], kShadowAlpha), kShadow);
    return scraps(colour, {});
  }
  side[0] = side[0] * 0.3f;
  const auto ribbon = [&](float share, Colour ink) {
    Rung rungs[kCuts + 1];
    for (int i = 0; i <= kCuts; ++i) rungs[i] = {way[i] + side[i] * share, way[i] - side[i] * share};
    DrawBand(canvas_, rungs, Shown(ink, copy), {});
  };
  ribbon(1, colour);
  if (piece.Core) ribbon(0.45f, kHeart);
}

}  // namespace paper
