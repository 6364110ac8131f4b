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

/// How a land looks: what its backdrop is made of, how its ground is cut, what lies buried and what is in the air.
struct Land {
  /// A thing, a row of things, or the upper edge of a sheet.
  struct Piece {
    enum class Kind { Part, Flat, Ridge, Dunes, Cloud };
    Kind What = Kind::Part;
    std::vector<const Part*> Parts;  ///< what is seen there; in an uneven row, each time one of them by chance
    float Gap = 0;                   ///< how far apart the things of a row are; 0 for a single thing
    std::optional<float> At;         ///< the place of one in the row: then all gaps are equal
    std::vector<float> Numbers;      ///< `SpotsOf` and `EdgeOf` tell what they mean
  };
  struct Sheet {
    enum class Kind { Sky, Disc, Cloud, Ray, Glow, Paper, Hang, Hole };
    Kind What = Kind::Sky;
    float Share = 0;                       ///< how far it moves when the backdrop moves by 1
    engine::Colour Tone, Rim;              ///< the rim of a hole shows how thick the paper is
    bool Stays = false;                    ///< a disc that is no sun: a low screen may cut it off
    std::vector<engine::Ink::Stop> Stops;  ///< of the sky: 0 is the line, 1 the upper edge of the screen
    std::vector<float> Numbers;            ///< place and size of each disc, cloud, ray or glow, one behind the other
    std::vector<Piece> Pieces;
  };
  /// How a ground is cut and what is on it.
  struct Style {
    float Cut = 0;  ///< how far a step is cut away on both its sides
    std::vector<const Part*> Tufts, Faces;
    float Gap = 0;  ///< from tuft to tuft
  };

  const Area* Colours = nullptr;
  std::optional<float> Line;  ///< of a picture that fills the screen: where its line lies, 0 above to 1 below
  std::vector<Sheet> Sheets;
  Style Ground;
  int GroundSeed = 0;
  std::vector<const Part*> Buried, Lamps;
  int BuriedSeed = 0;
  int Flakes = 0;  ///< that drift in the picture at a time
  std::vector<engine::Colour> FlakeTones;
  int Drops = 0;  ///< of rain
  engine::Colour DropTone;
};

/// All lands, as scenery.txt tells them.
class Lands {
 public:
  Lands(std::string_view text, const Kit& kit);

  const Land* Find(std::string_view name) const;  ///< null, and an error in the log, when it is not written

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
