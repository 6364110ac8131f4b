#pragma once

#include <array>
#include <span>
#include <string_view>

#include "letter_sheet.h"
#include "stencil.h"

namespace engine {

/// Where everything is drawn on: a list of soft triangles, back to front, that is shown in one go.
class Canvas {
 public:
  /// The size of a pixel in units, where 160 units fill the width. Shapes that are cut for another size are cut anew.
  float Pixel() const { return pixel_; }

  /// If any of it can be seen. What lies outside need not be drawn.
  bool Sees(const Box& box, const Matrix& place = {}) const;
  Box Seen(const Matrix& place) const;  ///< all that can be seen, in the units of that place

  void Draw(const Mesh& mesh, const Matrix& place = {}, Colour tint = kWhite);
  void Draw(const Stencil& stencil, std::span<const Colour> inks, const Matrix& place);

  /// Cuts and draws a shape that is another one in each picture. Keep what stays the same as a mesh.
  void Fill(const Shape& shape, const Ink& ink, const Matrix& place = {}, Colour tint = kWhite);

  void Cover(Colour colour);  ///< everything

  /// Writes one line that stands on `place`: its left end (`anchor` 0), its middle (0.5) or its right end (1).
  void Write(std::string_view line, float size, const Matrix& place, float anchor, Colour face, Colour border);

  /// Opaque things follow that hide all below this edge, which runs from left to right: what was drawn there so far is
  /// left out.
  void Hide(const Matrix& place, std::span<const Point> edge);

  /// From now on, only what lies on this side of a line is drawn: `inwards` of `at`.
  void Mask(const Matrix& place, Point at, Point inwards);
  void Mask(const Matrix& place, const Box& inside);
  std::size_t Masks() const { return masks_.size(); }
  void Unmask(std::size_t masks = 0) { masks_.resize(masks); }  ///< back to so many

  /// While it is on, what is drawn adds up with what is behind it.
  void Light(bool light) { light_ = light; }

  /// Begins a picture of so many pixels.
  void Begin(Point size);
  Point Size() const { return size_; }
  void Look(const Matrix& toPixels) { view_ = toPixels; }
  bool Changed();  ///< if this picture is another one than the last

  /// A corner as it is shown: in pixels from the upper left, its colour multiplied with its alpha.
  struct Vertex {
    Point place;
    Colour colour;
    Point letter;  ///< on the sheet, 0 to 1
  };
  const std::vector<Vertex>& Vertices() const { return vertices_; }
  LetterSheet& Letters() { return letters_; }
  const LetterSheet& Letters() const { return letters_; }

 private:
  struct Side {
    Point inwards;  // one pixel long
    float border;
    float Depth(Point p) const { return Dot(inwards, p) - border; }
  };

  Colour Shown(Colour colour) const;
  void CutAway(std::size_t first);
  void CutAway(const Side& side, const Vertex* triangle);

  Point size_;
  float pixel_ = 1;
  Matrix view_;
  bool light_ = false;
  std::vector<Side> masks_;
  std::vector<Vertex> vertices_;
  std::array<std::size_t, 64> sums_{};  // of the last picture, part by part
  std::size_t lastSize_ = 0;
  std::size_t moving_ = 0;  // a part that has changed
  bool isKnown_ = false;    // all sums are of the same picture
  bool isFirst_ = true;     // nothing is as it was
  std::vector<Vertex> cut_;
  Mesh loose_;
  LetterSheet letters_;
};

}  // namespace engine
