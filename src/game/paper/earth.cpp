#include "earth.h"

#include <algorithm>

#include "dice.h"
#include "kit.h"
#include "wardrobe.h"

namespace paper {

using engine::Colour;
using engine::Matrix;
using engine::Point;
using engine::Ring;

Earth::Earth(const Land& land, const Terrain& terrain, float pixel, Panorama& out)
    : land_(land),
      colours_(*land.Colours),
      terrain_(terrain),
      out_(out),
      scissors_(Kit::Get(), colours_, pixel),
      strata_(out, pixel) {
  for (int sheet = 0; sheet < kSheets; ++sheet) sheets_[static_cast<std::size_t>(sheet)] = EdgeOf(sheet);
  bottom_ = sheets_.back();
  for (Point& p : bottom_) p.y -= Panorama::kDeep;
}

void Earth::Cut() {
  if (land_.Buried.empty()) return;
  constexpr std::array<float, kSheets> kShare{0.2f, 0.4f, 0.6f, 0.8f, 0.94f};  // of "deep"
  const Colour deep = colours_[Hue::deep], warm = Mix(deep, colours_[Hue::accent], 0.16f);
  for (int sheet = 0; sheet < kSheets; ++sheet) {
    const auto i = static_cast<std::size_t>(sheet);
    const float depth = static_cast<float>(sheet);
    const Colour tone = Mix(colours_[Hue::near], deep, kShare[i]);
    out_.NextLayer();
    CutBuried(sheet, tone);
    out_.NextLayer();
    const Strata::Tones tones{Mix(tone, colours_[Hue::edge], 0.32f - 0.03f * depth), tone,
                              Mix(Mix(tone, deep, 0.5f), warm, depth * 0.2f), 0.7f, 50};
    const Strata::Heights from = strata_.HeightsOf([&](int column) {  // `4 + depth`: as rough as `EdgeOf` makes it
      return (HeightOf(sheet, column - 1) + HeightOf(sheet, column) + HeightOf(sheet, column + 1)) / 3 + 4 + depth;
    });
    strata_.Add(sheets_[i], FootBelow(sheets_[i]), tones, from, sheet + 1 < kSheets ? sheets_[i + 1] : bottom_);
  }
  // Its first and last corner lie outside the picture.
  out_.Hiding.assign(sheets_[0].begin() + 1, sheets_[0].end() - 1);
}

/// What lies in the earth behind a sheet, which hides its feet: dead things in the tone of the sheet, and lamps.
void Earth::CutBuried(int sheet, Colour tone) {
  constexpr std::array<float, kSheets> kSizes{10, 17, 20, 24, 27};
  const Kit& kit = Kit::Get();
  const Colour accent = colours_[Hue::accent];
  Tones lamp = kit.Clothes().Plain();
  const auto shine = [&](std::string_view name, Colour colour) {
    lamp[static_cast<std::size_t>(kit.ToneNumber(name))] = {colour, {}};
  };
  shine("glow", Mix(accent, colours_[Hue::light], 0.5f));
  shine("fire", accent);
  shine("cap", accent);

  const Ring& edge = sheets_[static_cast<std::size_t>(sheet)];
  for (int column = terrain_.First() - kBeside; column <= terrain_.Last() + kBeside; ++column) {
    const auto chance = [&, seed = land_.BuriedSeed](int of) { return Dice({seed, column, sheet, of}); };
    // Deep down, a lamp stands in every fifth column, but none right below another one.
    const bool shines = sheet > 1 && (column + 2 * sheet + land_.BuriedSeed) % 5 == 0;
    if (!shines && chance(2) > 0.66f) continue;
    const Part& thing = *Chosen(shines ? land_.Lamps : land_.Buried, chance(3));
    const float x = MiddleOf(column) + 20 * (chance(4) - 0.5f), y = HeightAt(edge, x);
    const engine::Box bounds = thing.Bounds();
    const float size = (kSizes[static_cast<std::size_t>(sheet)] + 5 * chance(5)) /
                       std::max(bounds.top, bounds.Size().x * (shines ? 0.8f : 1.3f));
    scissors_.Onto = &out_.At(out_.PanelAt(x));
    if (shines) {
      scissors_.Glow({x, y + 6}, 24, Fade(accent, 0.4f));
      scissors_.Lit(thing, Matrix::At({x, y - 1}, 0, {size * 0.68f, size * 0.68f}), lamp);
    } else {
      scissors_.Plain(thing, Matrix::At({x, y - 2}, 20 - 40 * chance(6), {size, size}),
                      Mix(tone, colours_[Hue::edge], 0.15f));
    }
  }
}

float Earth::HeightOf(int sheet, int column) const {
  constexpr std::array<float, kSheets> kDepths{30, 54, 85, 124, 170};  // below the ground
  const float mean = terrain_.Mean(column), follows = 1 - 0.2f * static_cast<float>(sheet);
  const float row = mean + (static_cast<float>(terrain_.LowestRowAround(column)) - mean) * follows;
  return LineOf(row) - kDepths[static_cast<std::size_t>(sheet)];
}

Ring Earth::EdgeOf(int sheet) const {
  const float rough = 4 + static_cast<float>(sheet);
  Ring edge;
  for (int column = terrain_.First() - kBeside - 1; column <= terrain_.Last() + kBeside + 1; ++column) {
    edge.push_back({MiddleOf(column) + 22 * (Dice({land_.BuriedSeed, column, sheet}) - 0.5f),
                    HeightOf(sheet, column) - rough * (2 * Dice({land_.BuriedSeed, column, sheet, 1}) - 1)});
  }
  return edge;
}

}  // namespace paper
