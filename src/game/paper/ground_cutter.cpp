#include "ground_cutter.h"

#include <algorithm>
#include <cmath>

#include "dice.h"
#include "kit.h"
#include "wardrobe.h"

namespace paper {

using engine::Colour;
using engine::Ink;
using engine::Matrix;
using engine::Point;
using engine::Ring;

namespace {

constexpr int kBeside = 4;  // columns of earth beside the stage
constexpr float kDeep = 500, kSlab = 20;
constexpr float kLap = 0.8f;  // fields overlap a little, faces more than lips, or their soft borders would show

float MiddleOf(int column) { return static_cast<float>(column) * kColumn; }
float LineOf(float row) { return -row * kRow; }

std::size_t Chosen(float chance, std::size_t count) {
  return static_cast<std::size_t>(chance * static_cast<float>(count));
}

/// The height of an edge that runs from left to right.
float HeightAt(const Ring& edge, float x) {
  for (std::size_t i = 1; i < edge.size(); ++i) {
    const Point a = edge[i - 1], b = edge[i];
    if (x <= b.x) return a.y + (b.y - a.y) * std::clamp((x - a.x) / std::max(b.x - a.x, 0.01f), 0.f, 1.f);
  }
  return edge.back().y;
}

float LowestIn(const Ring& edge, float left, float right) {
  float lowest = std::min(HeightAt(edge, left), HeightAt(edge, right));
  for (const Point p : edge) {
    if (p.x > left && p.x < right) lowest = std::min(lowest, p.y);
  }
  return lowest;
}

}  // namespace

GroundCutter::GroundCutter(const Land& land, const Terrain& terrain, float pixel, Panorama& out)
    : land_(land),
      colours_(*land.Colours),
      terrain_(terrain),
      pixel_(pixel),
      out_(out),
      scissors_(Kit::Get(), colours_, pixel) {
  for (int sheet = 0; sheet < kSheets; ++sheet) sheets_[static_cast<std::size_t>(sheet)] = EdgeOf(sheet);
}

void GroundCutter::Cut() {
  out_.Clear(MiddleOf(terrain_.First() - kBeside) - kColumn / 2, MiddleOf(terrain_.Last() + kBeside) + kColumn / 2);
  out_.NextLayer();
  for (const Floor& floor : terrain_.Floors()) Tufts(floor);
  out_.NextLayer();
  const Tones tones{colours_[Hue::edge], Mix(colours_[Hue::near], colours_[Hue::edge], 0.25f), colours_[Hue::near],
                    1.1f, 45};
  const Heights crest = HeightsOf(
      [](const GroundCutter& cutter, int column, int) {
        float highest = -1e9f;
        for (int at = column - 3; at <= column + 3; ++at) {
          highest = std::max(highest, LineOf(static_cast<float>(cutter.terrain_.Nearest(at))));
        }
        return highest;
      },
      0);
  for (const Floor& floor : terrain_.Floors()) {
    const Ring edge = EdgeOf(floor);
    if (floor.Hangs) {
      Ring foot = edge;
      for (Point& p : foot) p = p - Point{2, kSlab};
      Sheet(edge, foot, tones, Heights(out_.Fields() + 1, edge[0].y), nullptr);
    } else {
      Sheet(edge, {{edge.front().x, -1e5f}, {edge.back().x, -1e5f}}, tones, crest, &sheets_[0]);
    }
  }
  out_.NextLayer();
  for (const Floor& floor : terrain_.Floors()) Face(floor);
  if (!land_.Buried.empty()) Earth();
  out_.Close();
}

/// What grows behind the line.
void GroundCutter::Tufts(const Floor& floor) {
  const Land::Style& style = land_.Ground;
  if (style.Tufts.empty()) return;
  const Colour tone = Mix(colours_[Hue::near], colours_[Hue::edge], 0.4f);
  const float room = kColumn / 2 - style.Cut - 3;
  for (int column = floor.First; column <= floor.Last(); ++column) {
    const auto chance = [&, seed = land_.GroundSeed](int tuft, int of) { return Dice({seed, column, tuft, of}); };
    for (int tuft = 0; static_cast<float>(tuft) <= kColumn / style.Gap; ++tuft) {
      const float x = -room + style.Gap * (static_cast<float>(tuft) + 0.8f * Dice({land_.GroundSeed, column, tuft}));
      if (x >= room) continue;
      const Point place{MiddleOf(column) + x, LineOf(static_cast<float>(floor.RowAt(column))) - 0.6f};
      const float size = 0.45f + 0.4f * chance(tuft, 3);
      scissors_.Onto = &out_.At(out_.FieldAt(place.x));
      scissors_.Plain(*style.Tufts[Chosen(chance(tuft, 1), style.Tufts.size())],
                      Matrix::At(place, 8 - 16 * chance(tuft, 2), {size, size}), tone);
    }
  }
}

/// One tile for each cell, weaker with its depth.
void GroundCutter::Face(const Floor& floor) {
  const auto& faces = land_.Ground.Faces;
  if (faces.empty()) return;
  const int fold = Kit::Get().ToneNumber("fold"), fire = Kit::Get().ToneNumber("fire");
  for (int column = floor.First; column <= floor.Last(); ++column) {
    const Part& face = *faces[Chosen(Dice({land_.GroundSeed, column, 7}), faces.size())];
    const float flip = Dice({land_.GroundSeed, column, 8}) < 0.5f ? 1.f : -1.f;
    const Matrix place = Matrix::At({MiddleOf(column), LineOf(static_cast<float>(floor.RowAt(column)))}, 0, {flip, 1});
    scissors_.Onto = &out_.At(out_.FieldAt(place.place.x));
    for (const Part::Piece& piece : face.Pieces()) {
      const engine::Box bounds = engine::BoundsOf(piece.Shape);
      if (floor.Hangs && bounds.bottom < -kSlab) continue;
      const Hue hue = piece.Tone == fold ? Hue::dark : piece.Tone == fire ? Hue::accent : Hue::edge;
      const float share = (piece.Tone == fire ? 0.6f : 0.3f) * std::max(0.15f, 1 + bounds.top / 34);
      scissors_.Fill(Moved(piece.Shape, place), Fade(colours_[hue], share));
    }
  }
}

/// Five sheets; each one follows the ground a little less.
void GroundCutter::Earth() {
  constexpr std::array<float, kSheets> kShare{0.2f, 0.4f, 0.6f, 0.8f, 0.94f};  // of "deep"
  const Colour deep = colours_[Hue::deep], warm = Mix(deep, colours_[Hue::accent], 0.16f);
  for (int sheet = 0; sheet < kSheets; ++sheet) {
    const auto i = static_cast<std::size_t>(sheet);
    const float depth = static_cast<float>(sheet);
    const Colour tone = Mix(colours_[Hue::near], deep, kShare[i]);
    out_.NextLayer();
    Buried(sheet, tone);
    out_.NextLayer();
    const Tones tones{Mix(tone, colours_[Hue::edge], 0.32f - 0.03f * depth), tone,
                      Mix(Mix(tone, deep, 0.5f), warm, depth * 0.2f), 0.7f, 50};
    const Heights from = HeightsOf(
        [](const GroundCutter& cutter, int column, int of) {
          return (cutter.HeightOf(of, column - 1) + cutter.HeightOf(of, column) + cutter.HeightOf(of, column + 1)) / 3 +
                 4 + static_cast<float>(of);
        },
        sheet);
    const Ring& edge = sheets_[i];
    Sheet(edge, {{edge.front().x, -1e5f}, {edge.back().x, -1e5f}}, tones, from,
          sheet + 1 < kSheets ? &sheets_[i + 1] : nullptr);
  }
}

/// Dead things and small lights on a sheet. The next one hides their feet.
void GroundCutter::Buried(int sheet, Colour tone) {
  constexpr std::array<float, kSheets> kSizes{10, 17, 20, 24, 27};
  const Colour accent = colours_[Hue::accent];
  paper::Tones lamp = Kit::Get().Clothes().Plain();
  lamp[static_cast<std::size_t>(Kit::Get().ToneNumber("glow"))] = {Mix(accent, colours_[Hue::light], 0.5f), {}};
  for (const char* const burning : {"fire", "cap"}) {
    lamp[static_cast<std::size_t>(Kit::Get().ToneNumber(burning))] = {accent, {}};
  }
  const Ring& edge = sheets_[static_cast<std::size_t>(sheet)];
  for (int column = terrain_.First() - kBeside; column <= terrain_.Last() + kBeside; ++column) {
    const auto chance = [&, seed = land_.BuriedSeed](int of) { return Dice({seed, column, sheet, of}); };
    const bool shines = sheet > 1 && ((column + 2 * sheet + land_.BuriedSeed) % 5 + 5) % 5 == 0;
    if (!shines && chance(2) > 0.66f) continue;
    const auto& things = shines ? land_.Lamps : land_.Buried;
    const Part& thing = *things[Chosen(chance(3), things.size())];
    const float x = MiddleOf(column) + 20 * (chance(4) - 0.5f), y = HeightAt(edge, x);
    const engine::Box bounds = thing.Bounds();
    const float size = (kSizes[static_cast<std::size_t>(sheet)] + 5 * chance(5)) /
                       std::max(bounds.top, bounds.Size().x * (shines ? 0.8f : 1.3f));
    scissors_.Onto = &out_.At(out_.FieldAt(x));
    if (shines) {
      scissors_.Glow({x, y + 6}, 24, Fade(accent, 0.4f));
      scissors_.Lit(thing, Matrix::At({x, y - 1}, 0, {size * 0.68f, size * 0.68f}), lamp);
    } else {
      scissors_.Plain(thing, Matrix::At({x, y - 2}, 20 - 40 * chance(6), {size, size}),
                      Mix(tone, colours_[Hue::edge], 0.15f));
    }
  }
}

/// Level over each cell; where the row changes, the corner is cut on both sides.
Ring GroundCutter::EdgeOf(const Floor& floor) const {
  Ring edge;
  for (int column = floor.First; column <= floor.Last(); ++column) {
    const int row = floor.RowAt(column);
    const auto cut = [&](int next) { return floor.Has(next) && floor.RowAt(next) != row ? land_.Ground.Cut : 0; };
    const float x = MiddleOf(column), y = LineOf(static_cast<float>(row));
    edge.push_back({x - kColumn / 2 + cut(column - 1), y});
    edge.push_back({x + kColumn / 2 - cut(column + 1), y});
  }
  return edge;
}

float GroundCutter::HeightOf(int sheet, int column) const {
  constexpr std::array<float, kSheets> kDepths{30, 54, 85, 124, 170};
  const float mean = terrain_.Mean(column), follows = 1 - 0.2f * static_cast<float>(sheet);
  const float row = mean + (static_cast<float>(terrain_.Deepest(column)) - mean) * follows;
  return LineOf(row) - kDepths[static_cast<std::size_t>(sheet)];
}

Ring GroundCutter::EdgeOf(int sheet) const {
  Ring edge;
  for (int column = terrain_.First() - kBeside - 1; column <= terrain_.Last() + kBeside + 1; ++column) {
    const float rough = 4 + static_cast<float>(sheet), seed = static_cast<float>(land_.BuriedSeed);
    const int number = static_cast<int>(seed);
    edge.push_back({MiddleOf(column) + 22 * (Dice({number, column, sheet}) - 0.5f),
                    HeightOf(sheet, column) - rough * (2 * Dice({number, column, sheet, 1}) - 1)});
  }
  return edge;
}

GroundCutter::Heights GroundCutter::HeightsOf(float (*of)(const GroundCutter&, int column, int sheet),
                                              int sheet) const {
  Heights heights;
  for (std::size_t border = 0; border <= out_.Fields(); ++border) {
    heights.push_back(of(*this, static_cast<int>(std::floor(out_.LeftOf(border) / kColumn + 1)), sheet));
  }
  return heights;
}

void GroundCutter::Sheet(const Ring& edge, Ring foot, const Tones& tones, const Heights& from, const Ring* cover) {
  std::ranges::reverse(foot);
  const auto sheet = [&](float down) {
    Ring ring = edge;
    for (Point& p : ring) p = p + Point{down * 0.6f, -down};
    ring.insert(ring.end(), foot.begin(), foot.end());
    return ring;
  };
  Fill(sheet(0), tones.Lip, from, cover, kLap);
  Fill(sheet(tones.Rim), Ink({{-tones.Rim - tones.Length, tones.Lower}, {-tones.Rim, tones.Upper}}), from, cover,
       2 * kLap);
}

void GroundCutter::Fill(const Ring& ring, const Ink& ink, const Heights& from, const Ring* cover, float lap) {
  engine::Mesh cut;
  for (std::size_t field = 0; field < out_.Fields(); ++field) {
    const float left = out_.LeftOf(field) - lap, right = out_.LeftOf(field + 1) + lap;
    const float floor = cover ? LowestIn(*cover, left, right) - 2 : LowestIn(sheets_.back(), left, right) - kDeep;
    const Ring part = Clipped(ring, {left, floor, right, 1e6f});
    if (part.size() < 3) continue;
    const float slope = (from[field + 1] - from[field]) / Panorama::kField;
    const Matrix leaning{{1, slope}, {0, 1}, {0, from[field] - slope * out_.LeftOf(field)}};
    const Matrix level{{1, -slope}, {0, 1}, {0, -leaning.place.y}};
    cut.clear();
    engine::Cut(cut, Moved({part}, level), ink, pixel_);
    for (engine::Corner& corner : cut) corner.place = leaning * corner.place;
    engine::Mesh& out = out_.At(field);
    out.insert(out.end(), cut.begin(), cut.end());
  }
}

}  // namespace paper
