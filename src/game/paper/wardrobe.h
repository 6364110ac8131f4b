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
    Slot On;                                         ///< the part of the body that carries it
    Slot Before;                                     ///< its place from back to front: as `On`, or `front` for a shield
    bool Sways = false;                              ///< like hair, plumes and ears
    bool GoesOn = false;                             ///< it points where the arm points, like claws
    std::vector<std::pair<int, const Part*>> Looks;  ///< other versions of it, for `Clip::Cue::Look`

    const Part& With(int look) const;
  };

  std::vector<Piece> Pieces;                ///< from back to front
  std::array<engine::Point, kSlots> Spots;  ///< where each slot is joined to the body
  Tones Colours;
  float Size = 1;
  float Width = 6;                                            ///< from its middle to each side, where it stands
  std::pair<Slot, engine::Point> Eye{Slot::head, {3, 4.5f}};  ///< where its eye is, in the units of that part
  int Moves = 0;                                              ///< the number of its set of motions
  int FirstMoves = 0;  ///< those of the figure in its usual form, for what another form lacks

  engine::Point Spot(Slot slot) const { return Spots[static_cast<std::size_t>(slot)]; }
  bool Has(Slot slot) const;
  const Clip* Find(const paper::Moves& moves, std::string_view clip) const;  ///< null when it has no such motion
};

/// All figures, as figures.txt tells them. A figure may begin as another one; what it says itself comes on top.
class Wardrobe {
 public:
  Wardrobe(std::string_view text, const Kit& kit, Names& tones);
  void Check() const;  ///< makes each figure, so that the log names each fault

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

  void Read(const Line& line);
  Dress Made(const Words& words) const;
  void PutOn(Dress& dress, Slot slot, Word value) const;

  const Kit& kit_;
  Names& toneNames_;
  Tones tones_;
  std::map<std::string, Figure, std::less<>> figures_;
  std::vector<std::string> written_;
  mutable std::map<std::string, std::optional<Dress>, std::less<>> made_;
};

}  // namespace paper
