#pragma once

#include <array>

#include "land.h"
#include "scissors.h"
#include "terrain.h"

namespace paper {

/// Cuts the ground of a stage: tufts, floors with their faces, and five sheets of earth that fall towards the player.
class GroundCutter {
 public:
  GroundCutter(const Land& land, const Terrain& terrain, float pixel, Panorama& out);

  void Cut();

 private:
  static constexpr int kSheets = 5;

  struct Tones {
    engine::Colour Lip, Upper, Lower;
    float Rim, Length;  // how thick the lip is, over how much the tone falls
  };
  /// From which height the tone falls, at each border of a field. So it falls evenly, however the ground climbs.
  using Heights = std::vector<float>;

  void Tufts(const Floor& floor);
  void Face(const Floor& floor);
  void Sheet(const engine::Ring& edge, engine::Ring foot, const Tones& tones, const Heights& from,
             const engine::Ring* cover);
  void Fill(const engine::Ring& ring, const engine::Ink& ink, const Heights& from, const engine::Ring* cover,
            float lap);
  void Earth();
  void Buried(int sheet, engine::Colour tone);

  engine::Ring EdgeOf(const Floor& floor) const;
  engine::Ring EdgeOf(int sheet) const;
  float HeightOf(int sheet, int column) const;
  Heights HeightsOf(float (*of)(const GroundCutter&, int column, int sheet), int sheet) const;

  const Land& land_;
  const Area& colours_;
  const Terrain& terrain_;
  const float pixel_;
  Panorama& out_;
  Scissors scissors_;
  std::array<engine::Ring, kSheets> sheets_;
};

}  // namespace paper
