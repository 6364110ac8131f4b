#include "scissors.h"

#include <algorithm>

#include "kit.h"

namespace paper {

using engine::Colour;
using engine::Matrix;
using engine::Point;
using engine::Ring;

Scissors::Scissors(const Kit& kit, const Area& colours, float pixel)
    : colours_(colours),
      pixel_(pixel),
      fold_(kit.ToneNumber("fold")),
      ink_(kit.ToneNumber("ink")),
      lit_(kit.ToneNumber("lit")),
      glow_(kit.ToneNumber("glow")),
      fire_(kit.ToneNumber("fire")),
      hot_(kit.ToneNumber("hot")) {}

void Scissors::Fill(const engine::Shape& shape, const engine::Ink& ink) { Cut(*Onto, shape, ink, pixel_); }

void Scissors::Glow(Point middle, float radius, Colour colour) { engine::Glow(*Onto, middle, radius, colour); }

void Scissors::Plain(const Part& part, const Matrix& place, Colour tone) {
  for (const Part::Piece& piece : part.Pieces()) {
    if (!piece.Flat) Fill(Moved(piece.Shape, place), tone);
  }
}

void Scissors::Silhouette(const Part& part, const Matrix& place, Colour tone) {
  constexpr float kHalo = 26;  // its radius: scenery shines farther than the parts of a figure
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
  part.Bake(*Onto, place, tones, {colours_[Hue::light], colours_[Hue::dark], {}}, pixel_);
}

void Scissors::Sheet(const Ring& edge, const Fall& fall) {
  const auto [lowest, highest] = std::ranges::minmax(edge, {}, &Point::y);
  const auto sheet = [&](float down, float floor) {
    Ring ring = edge;
    for (Point& p : ring) p = p + Point{down * 0.6f, -down};  // the light comes from the upper left
    ring.insert(ring.end(), {{edge.back().x, floor}, {edge.front().x, floor}});
    return engine::Shape{ring};
  };
  Fill(sheet(0, std::max(fall.Floor, lowest.y - fall.Rim - 2)), fall.Lip);  // the face hides the rest of it
  Fill(sheet(fall.Rim, fall.Floor),
       engine::Ink({{highest.y - fall.Rim - fall.Length, fall.Lower}, {highest.y - fall.Rim, fall.Upper}}));
}

}  // namespace paper
