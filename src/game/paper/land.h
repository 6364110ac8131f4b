#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/shape.h"
#include "lines.h"

namespace paper {

class Area;
class Kit;
class Part;

/// How a land looks: what its backdrop is made of, how its ground is cut, what lies buried and what is in the air. All
/// is measured from the walking line; y grows upwards.
struct Land {
  /// A row of pieces or the upper edge of a sheet.
  struct Piece {
    enum class Kind { Part, Flat, Ridge, Dunes, Cloud };
    Kind What = Kind::Part;
    std::vector<const Part*> Parts;  ///< one of them by chance
    float Gap = 0;                   ///< a row without end: about so far apart
    std::optional<float> At;         ///< one stands there, and the others exactly `Gap` apart
    std::vector<float> Numbers;
  };
  struct Sheet {
    enum class Kind { Sky, Disc, Cloud, Ray, Glow, Paper, Hang, Hole };
    Kind What = Kind::Sky;
    float Share = 0;  ///< how far it follows the drift
    engine::Colour Tone, Rim;
    bool Stays = false;                    ///< a disc that is no sun: low screens do not move it
    std::vector<engine::Ink::Stop> Stops;  ///< of the sky: 0 is the line, 1 the upper edge of the screen
    std::vector<float> Numbers;
    std::vector<Piece> Pieces;
  };
  struct Style {
    float Cut = 0;  ///< how far a step is cut away on both its sides
    std::vector<const Part*> Tufts, Faces;
    float Gap = 0;  ///< from tuft to tuft
  };

  const Area* Colours = nullptr;
  std::optional<float> Line;  ///< of a picture that fills the screen: where its line lies, from the upper edge
  std::vector<Sheet> Sheets;
  Style Ground;
  int GroundSeed = 0;
  std::vector<const Part*> Buried, Lamps;
  int BuriedSeed = 0;
  int Flakes = 0;
  std::vector<engine::Colour> FlakeTones;
  int Drops = 0;  ///< of rain
  engine::Colour DropTone;
};

/// All lands, as scenery.txt tells them.
class Lands {
 public:
  Lands(std::string_view text, const Kit& kit);

  const Land* Find(std::string_view name) const;  ///< null when it is not written

 private:
  void Read(const Line& line);
  void ReadStyle(const Line& line);
  void ReadSheet(const Line& line, Land::Sheet::Kind what);
  Land::Piece PieceIn(std::span<const Word> words) const;
  std::vector<const Part*> PartsIn(Word names) const;

  const Kit& kit_;
  std::map<std::string, Land::Style, std::less<>> styles_;
  std::map<std::string, Land, std::less<>> lands_;
  Land* land_ = nullptr;  // the one that is read
};

}  // namespace paper
