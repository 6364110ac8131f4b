#include "scissors.h"

#include <algorithm>

#include "kit.h"

namespace paper {

using engine::Colour;
using engine::Matrix;
using engine::Point;
using engine::Ring;

Scissors::Scissors(const Kit& kit, const Area& colours, float soft)
    : colours_(colours),
      soft_(soft),
      fold_(kit.ToneNumber("fold")),
      ink_(kit.ToneNumber("ink")),
      lit_(kit.ToneNumber("lit")),
      glow_(kit.ToneNumber("glow")),
      fire_(kit.ToneNumber("fire")),
      hot_(kit.ToneNumber("hot")) {}

void Scissors::Fill(const engine::Shape& shape, const engine::Ink& ink) { Cut(*Onto, shape, ink, soft_); }

void Scissors::Glow(Point middle, float radius, Colour colour) { engine::Glow(*Onto, middle, radius, colour); }

void Scissors::Plain(const Part& part, const Matrix& place, Colour tone) {
  for (const Part::Piece& piece : part.Pieces()) {
    if (!piece.Flat) Fill(Moved(piece.Shape, place), tone);
  }
}

void Scissors::Silhouette(const Part& part, const Matrix& place, Colour tone) {
  constexpr float kHalo = 26;
  for (const Part::Piece& piece : part.Pieces()) {
    const auto own = [&]() -> std::optional<Colour> {
      if (piece.Tone == fold_) return Mix(tone, colours_[Hue::dark], 0.17f);
      if (piece.Tone == ink_) return Mix(tone, colours_[Hue::dark], 0.4f);
      if (piece.Tone == lit_) return Mix(tone, colours_[Hue::light], 0.3f);
      if (piece.Tone == glow_ || piece.Tone == fire_) return colours_[Hue::accent];
      if (piece.Tone == hot_) return colours_[Hue::light];
      return {};
    }();
    if (piece.Halo) Glow(place * engine::BoundsOf(piece.Shape).Middle(), kHalo, Fade(colours_[Hue::accent], 0.6f));
    if (own || !piece.Flat) Fill(Moved(piece.Shape, place), own.value_or(tone));
  }
}

void Scissors::Lit(const Part& part, const Matrix& place, const Tones& tones) {
  part.Bake(*Onto, place, tones, {colours_[Hue::light], colours_[Hue::dark], {}}, soft_);
}

void Scissors::Sheet(const Ring& edge, const Fall& fall) {
  const float top = std::ranges::max(edge, {}, &Point::y).y;
  Ring foot;
  if (fall.Thickness > 0) {
    for (const Point p : edge) foot.push_back(p - Point{2, fall.Thickness});
  } else {
    foot = {{edge.front().x, fall.Floor}, {edge.back().x, fall.Floor}};
  }
  const auto sheet = [&](float down) {
    Ring ring = edge;
    for (Point& p : ring) p = p + Point{down * 0.6f, -down};
    ring.insert(ring.end(), foot.rbegin(), foot.rend());
    return engine::Shape{ring};
  };
  Fill(sheet(0), fall.Lip);
  Fill(sheet(fall.Rim), engine::Ink({{top - fall.Rim - fall.Length, fall.Lower}, {top - fall.Rim, fall.Upper}}));
}

}  // namespace paper
