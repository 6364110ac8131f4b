#include "ground_cutter.h"

#include <algorithm>

#include "dice.h"
#include "kit.h"

namespace paper {

using engine::Colour;
using engine::Matrix;
using engine::Point;
using engine::Ring;

namespace {
constexpr float kSlab = 20;  // how thick a floor is that hangs above another one
}

GroundCutter::GroundCutter(const Land& land, const Terrain& terrain, float pixel, Panorama& out)
    : land_(land),
      colours_(*land.Colours),
      terrain_(terrain),
      out_(out),
      scissors_(Kit::Get(), colours_, pixel),
      strata_(out, pixel),
      earth_(land, terrain, pixel, out) {}

void GroundCutter::Cut() {
  out_.Clear(MiddleOf(terrain_.First() - kBeside) - kColumn / 2, MiddleOf(terrain_.Last() + kBeside) + kColumn / 2);
  out_.NextLayer();
  for (const Floor& floor : terrain_.Floors()) CutTufts(floor);
  out_.NextLayer();
  CutFloors();
  out_.NextLayer();
  for (const Floor& floor : terrain_.Floors()) CutFace(floor);
  earth_.Cut();
  out_.Close();
}

/// What grows behind the upper edge of a floor.
void GroundCutter::CutTufts(const Floor& floor) {
  const Land::Style& style = land_.Ground;
  if (style.Tufts.empty()) return;
  const Colour tone = Mix(colours_[Hue::near], colours_[Hue::edge], 0.4f);
  const float room = kColumn / 2 - style.Cut - 3;
  for (int column = floor.First; column <= floor.Last(); ++column) {
    for (int tuft = 0; static_cast<float>(tuft) <= kColumn / style.Gap; ++tuft) {
      const auto chance = [&, seed = land_.GroundSeed](int of) { return Dice({seed, column, tuft, of}); };
      const float x = -room + style.Gap * (static_cast<float>(tuft) + 0.8f * Dice({land_.GroundSeed, column, tuft}));
      if (x >= room) continue;
      const Point place{MiddleOf(column) + x, floor.LineAt(column) - 0.6f};
      const float size = 0.45f + 0.4f * chance(3);
      scissors_.Onto = &out_.At(out_.PanelAt(place.x));
      scissors_.Plain(*Chosen(style.Tufts, chance(1)), Matrix::At(place, 8 - 16 * chance(2), {size, size}), tone);
    }
  }
}

void GroundCutter::CutFloors() {
  const Strata::Tones tones{colours_[Hue::edge], Mix(colours_[Hue::near], colours_[Hue::edge], 0.25f),
                            colours_[Hue::near], 1.1f, 45};
  // Faces darken from this line down. It lies above the ground: what rose over it would stay pale.
  const Strata::Heights crest = strata_.HeightsOf([this](int column) {
    int highest = terrain_.LowestRow(column);  // rows count downwards
    for (int at = column - 3; at <= column + 3; ++at) highest = std::min(highest, terrain_.LowestRow(at));
    return LineOf(static_cast<float>(highest));
  });
  for (const Floor& floor : terrain_.Floors()) {
    const Ring edge = EdgeOf(floor);
    if (floor.Hangs) {
      Ring foot = edge;
      for (Point& p : foot) p = p - Point{2, kSlab};  // both ends lean a little to the left
      strata_.Add(edge, foot, tones, Strata::Heights(crest.size(), edge[0].y), earth_.Cover());  // a slab is level
    } else {
      strata_.Add(edge, FootBelow(edge), tones, crest, earth_.Cover());
    }
  }
}

/// Draws one tile of the land on the face of each cell. Its pieces are fainter the lower they lie, but none is gone.
void GroundCutter::CutFace(const Floor& floor) {
  const auto& faces = land_.Ground.Faces;
  if (faces.empty()) return;
  const int fold = Kit::Get().ToneNumber("fold"), fire = Kit::Get().ToneNumber("fire");
  for (int column = floor.First; column <= floor.Last(); ++column) {
    const float flip = Dice({land_.GroundSeed, column, 8}) < 0.5f ? 1.f : -1.f;
    const Matrix place = Matrix::At({MiddleOf(column), floor.LineAt(column)}, 0, {flip, 1});
    scissors_.Onto = &out_.At(out_.PanelAt(place.place.x));
    for (const Part::Piece& piece : Chosen(faces, Dice({land_.GroundSeed, column, 7}))->Pieces()) {
      const engine::Box bounds = engine::BoundsOf(piece.Shape);
      if (floor.Hangs && bounds.bottom < -kSlab) continue;
      const Hue hue = piece.Tone == fold ? Hue::dark : piece.Tone == fire ? Hue::accent : Hue::edge;
      const float share = (piece.Tone == fire ? 0.6f : 0.3f) * std::max(0.15f, 1 + bounds.top / 34);
      scissors_.Fill(Moved(piece.Shape, place), Fade(colours_[hue], share));
    }
  }
}

/// Level over each cell; where the row changes, the corner is cut on both sides.
Ring GroundCutter::EdgeOf(const Floor& floor) const {
  Ring edge;
  for (int column = floor.First; column <= floor.Last(); ++column) {
    const int row = floor.RowAt(column);
    const bool isOnEarth = floor.Hangs && terrain_.LowestRow(column) == row;  // both have this edge, and are cut alike
    const auto cut = [&](int next) {
      const int beside = floor.Has(next) ? floor.RowAt(next) : isOnEarth ? terrain_.LowestRow(next) : row;
      return beside != row ? land_.Ground.Cut : 0;
    };
    edge.push_back({MiddleOf(column) - kColumn / 2 + cut(column - 1), floor.LineAt(column)});
    edge.push_back({MiddleOf(column) + kColumn / 2 - cut(column + 1), floor.LineAt(column)});
  }
  return edge;
}

}  // namespace paper
