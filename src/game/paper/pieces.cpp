#include "pieces.h"

#include <cmath>

#include "dice.h"

namespace paper {

namespace {

/// The number that is written at a place behind the piece's name.
float Number(const Land::Piece& piece, std::size_t place, float otherwise) {
  return place < piece.Numbers.size() ? piece.Numbers[place] : otherwise;
}

}  // namespace

/// "x y size turn" for a single piece, mirrored by a size below 0; "y size turn seed" for a row.
std::vector<Spot> SpotsOf(const Land::Piece& piece) {
  std::vector<Spot> spots;
  if (piece.Gap == 0) {
    return {
        {piece.Parts[0], {piece.Numbers[0] - kMiddle, -piece.Numbers[1]}, Number(piece, 2, 1), -Number(piece, 3, 0)}};
  }
  const float y = -piece.Numbers[0], size = Number(piece, 1, 1), turn = -Number(piece, 2, 0);
  if (piece.At) {
    const float at = *piece.At - kMiddle;
    for (float x = at - piece.Gap * std::ceil((at - kSceneryLeft) / piece.Gap); x < kSceneryRight + piece.Gap;
         x += piece.Gap) {
      spots.push_back({piece.Parts[0], {x, y}, size, turn});
    }
    return spots;
  }
  const int seed = static_cast<int>(Number(piece, 3, 1));
  for (int i = 0; static_cast<float>(i) * piece.Gap <= kSceneryRight - kSceneryLeft; ++i) {
    const float x = kSceneryLeft + piece.Gap * (static_cast<float>(i) + 0.7f * Dice({seed, i}));
    spots.push_back({Chosen(piece.Parts, Dice({seed, i, 3})),
                     {x, y},
                     size * (0.75f + 0.5f * Dice({seed, i, 1})),
                     turn * (2 * Dice({seed, i, 2}) - 1)});
  }
  return spots;
}

/// "y rise gap seed"
engine::Ring EdgeOf(const Land::Piece& piece) {
  using Kind = Land::Piece::Kind;
  const float y = -piece.Numbers[0], rise = Number(piece, 1, 0), gap = Number(piece, 2, 30);
  const int seed = static_cast<int>(Number(piece, 3, 1));
  if (piece.What == Kind::Flat) return {{kSceneryLeft, y}, {kSceneryRight, y}};

  engine::Ring edge;
  float x = kSceneryLeft - gap * Dice({seed, 99});
  for (int i = 0; x < kSceneryRight + gap; ++i) {
    const float chance = Dice({seed, i});
    float wide = gap * (0.6f + 0.8f * Dice({seed, i, 5}));
    if (piece.What == Kind::Ridge) {
      edge.push_back({x, y + rise * (2 * chance - 1)});
    } else if (piece.What == Kind::Dunes) {
      wide = gap;
      edge.insert(edge.end(), {{x, y}, {x + gap * 0.7f, y + rise}});
    } else {  // a cloud
      const float high = rise * (0.4f + 0.6f * chance);
      edge.insert(edge.end(), {{x, y},
                               {x + wide * 0.08f, y + high * 0.6f},
                               {x + wide * 0.25f, y + high},
                               {x + wide * 0.55f, y + high},
                               {x + wide * 0.8f, y + high * 0.5f}});
    }
    x += wide;
  }
  return edge;
}

}  // namespace paper
