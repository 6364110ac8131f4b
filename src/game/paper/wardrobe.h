#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "lines.h"
#include "names.h"
#include "part.h"
#include "pose.h"

namespace paper {

class Kit;
class Moves;
struct Clip;

/// What a figure wears, how its papers are coloured, and which set of motions is its own.
struct Dress {
  struct Piece {
    const Part* Paper = nullptr;
    Slot On;
    Slot Before;                                     ///< among whose parts it lies
    bool Sways = false;                              ///< hair, plumes, ears
    bool GoesOn = false;                             ///< it goes on where the arm ends, like claws
    std::vector<std::pair<int, const Part*>> Looks;  ///< other versions of it

    const Part& With(int look) const;
  };

  std::vector<Piece> Pieces;  ///< from back to front
  std::array<engine::Point, kSlots> Spots;
  Tones Colours;
  float Size = 1;
  float Width = 6;  ///< half of what it stands on
  std::pair<Slot, engine::Point> Eye{Slot::head, {3, 4.5f}};
  int Moves = 0;
  int FirstMoves = 0;  ///< of a form: those of the figure itself, which has what the form lacks

  engine::Point Spot(Slot slot) const { return Spots[static_cast<std::size_t>(slot)]; }
  bool Has(Slot slot) const;
  const Clip* Find(const paper::Moves& moves, std::string_view clip) const;  ///< as this figure plays it; null if not
};

/// All figures, as figures.txt tells them. A figure builds on others; the last word wins.
class Wardrobe {
 public:
  Wardrobe(std::string_view text, const Kit& kit, Names& tones);
  void Check() const;  ///< makes each figure, for who has written it

  /// A figure in one of its forms, with a costume over it. Null when the figure or that form is not written, or wrong.
  const Dress* Find(std::string_view name, std::string_view form = {}, std::string_view costume = {}) const;
  const Tones& Plain() const { return tones_; }                         ///< the colours that all share
  const std::vector<std::string>& Written() const { return written_; }  ///< all names, in their order

 private:
  using Words = std::map<std::string, std::string, std::less<>>;

  struct Figure {
    int Line;
    Words Says;
  };

  void Read(const Line& line, Names& tones);
  Dress Made(const Words& words) const;
  void PutOn(Dress& dress, Slot slot, Word value) const;

  const Kit& kit_;
  const Names& toneNames_;
  Tones tones_;
  std::map<std::string, Figure, std::less<>> figures_;
  std::vector<std::string> written_;
  mutable std::map<std::string, std::optional<Dress>, std::less<>> made_;
};

}  // namespace paper
