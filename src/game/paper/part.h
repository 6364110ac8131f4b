#pragma once

#include <array>
#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/stencil.h"

namespace engine {
class Canvas;
}

namespace paper {

/// The colour of a paper. Its shade is that colour, darkened as everywhere in the area, unless it has one of its own.
struct Tone {
  engine::Colour Base;
  std::optional<engine::Colour> Shade;
};
using Tones = std::vector<Tone>;  ///< each at the number that its name has in `Kit`

/// What falls on all parts of an area, from the upper left.
struct Light {
  engine::Colour Lit, Dark;
  engine::Colour Haze;  ///< what fades takes this colour: if it became transparent, its parts would show each other
  float Clear = 1;      ///< 1 without haze, 0 is lost in it
};

/// A few straight-edged shapes that belong together, like a head or a sword. Its pivot lies at 0,0, it looks ahead.
///
/// Each shape is cut in three tones: lit edge, body, shade. The light stays in the upper left, so there is a cut for
/// each facing and each step of the angle, made when it is first seen. Cuts know no colours: one serves them all.
class Part {
 public:
  static constexpr std::size_t kMostPieces = 32;

  struct Piece {
    engine::Shape Shape;
    int Tone = 0;
    bool Flat = false;   ///< takes no light
    bool Soft = false;   ///< a face: its shade is narrower
    bool Halo = false;   ///< it has a glow around it
    engine::Point Size;  ///< of the shape: the shorter side tells where its shade begins
  };

  /// Its pieces are read when they are first needed.
  Part(std::string name, std::function<std::vector<Piece>()> read) : name_(std::move(name)), read_(std::move(read)) {}

  const std::string& Name() const { return name_; }
  const std::vector<Piece>& Pieces() const { return Drawn().Pieces; }
  const engine::Box& Bounds() const { return Drawn().Bounds; }
  float Lowest(const engine::Matrix& place) const;  ///< how low it reaches there

  void Draw(engine::Canvas& canvas, const engine::Matrix& place, const Tones& tones, const Light& light,
            engine::Colour tint = engine::kWhite) const;
  /// The same for good, as part of a larger picture.
  void Bake(engine::Mesh& out, const engine::Matrix& place, const Tones& tones, const Light& light, float pixel) const;
  void DrawFlat(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour colour) const;
  /// What shows around it when it is drawn over this: a line that is equally wide at any size.
  void DrawLine(engine::Canvas& canvas, const engine::Matrix& place, float width, engine::Colour colour) const;

 private:
  struct Drawing {
    explicit Drawing(std::vector<Piece> pieces);

    std::vector<Piece> Pieces;
    engine::Box Bounds;
    std::vector<engine::Point> Hull;  ///< the corners that it can stand on
  };
  const Drawing& Drawn() const {
    if (!drawn_) drawn_.emplace(std::exchange(read_, {})());
    return *drawn_;
  }

  static constexpr int kStep = 15, kSteps = 360 / kStep;  // degrees from cut to cut, and how many those are

  /// All cuts for one size on the screen.
  struct Cuts {
    Cuts(float pixel, float size) : Pixel(pixel), Size(size) {}

    float Pixel, Size;
    std::array<engine::Stencil, 2 * kSteps> Lit;  // for each angle, then for each angle of the mirrored part
    engine::Stencil Flat, Sheer;                  // in one colour, which lets things shine through in the second
    engine::Stencil Line;
    float LineWidth = 0;
  };
  using Inks = std::array<engine::Colour, 3 * kMostPieces>;

  Cuts& CutsFor(float pixel, const engine::Matrix& place) const;
  const engine::Stencil& LitCut(float pixel, const engine::Matrix& place) const;
  Inks InksOf(const Tones& tones, const Light& light, engine::Colour tint) const;
  void CutLit(engine::Stencil& out, const Cuts& cuts, engine::Point away) const;

  std::string name_;
  mutable std::function<std::vector<Piece>()> read_;
  mutable std::optional<Drawing> drawn_;
  mutable std::vector<Cuts> cuts_;
};

}  // namespace paper
