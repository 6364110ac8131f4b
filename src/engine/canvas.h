#pragma once

#include <array>
#include <span>
#include <string_view>

#include "letter_sheet.h"
#include "stencil.h"

namespace engine {

/// Where everything is drawn on: triangles with soft edges, back to front, that are shown in one go.
class Canvas {
 public:
  /// The size of a pixel in units of the interface. Shapes that are cut for another size are cut anew. The world's are
  /// cut for it, too, and not for each zoom of the camera: then their edges are a little softer or sharper.
  float Pixel() const { return pixel_; }

  // `place` leads from the units of what is drawn to those of the world.
  bool Sees(const Box& box, const Matrix& place = {}) const;  ///< if any of it can be seen
  Box Seen(const Matrix& place) const;                        ///< all that can be seen, in the units of that place

  void Draw(const Mesh& mesh, const Matrix& place = {}, Colour tint = kWhite);
  void Draw(const Stencil& stencil, std::span<const Colour> inks, const Matrix& place);

  /// Cuts and draws a shape that is another one in each picture. Keep what stays the same as a mesh.
  void Fill(const Shape& shape, const Ink& ink, const Matrix& place = {}, Colour tint = kWhite);

  void Cover(Colour colour);  ///< fills the whole picture, whatever is masked

  /// Writes one line that stands on `place`: its left end (`anchor` 0), its middle (0.5) or its right end (1).
  void Write(std::string_view line, float size, const Matrix& place, float anchor, Colour face, Colour border);

  /// Leaves out what was drawn so far below this edge, which runs from left to right: what is drawn next hides it.
  void Hide(const Matrix& place, std::span<const Point> edge);

  void Mask(const Matrix& place, const Box& inside);  ///< from now on, only what lies in it is drawn
  bool IsMasked() const { return !masks_.empty(); }
  void Unmask() { masks_.clear(); }

  /// While it is on, colours are added to what is behind them, like light.
  void Light(bool light) { light_ = light; }

  /// Begins a picture of so many pixels.
  void Begin(Point size);
  Point Size() const { return size_; }
  void Look(const Matrix& toPixels) { view_ = toPixels; }  ///< from the units of the world that is drawn next
  bool Changed();                                          ///< if this picture is another one than the last

  /// A corner as it is shown: in pixels from the upper left, its colour multiplied with its alpha.
  struct Vertex {
    Point place;
    Colour colour;
    Point letter;  ///< its place on the sheet of letters, 0 to 1

    bool operator==(const Vertex&) const = default;
  };
  const std::vector<Vertex>& Vertices() const { return vertices_; }
  LetterSheet& Letters() { return letters_; }
  const LetterSheet& Letters() const { return letters_; }

 private:
  /// One side of a line is shown.
  struct Side {
    Point inwards;                                                   // one pixel long
    float border;                                                    // how far the line lies from 0,0 in that direction
    float Depth(Point p) const { return Dot(inwards, p) - border; }  ///< below 0 it is hidden
  };

  Colour Shown(Colour colour) const;
  void CutAway(std::size_t first);
  void CutAway(const Side& side, const Vertex* triangle);

  Point size_;
  float pixel_ = 1;
  Matrix view_;
  bool light_ = false;
  std::vector<Side> masks_;
  std::vector<Vertex> vertices_, lastVertices_;
  std::size_t moving_ = 0;     // the corner that was last found changed
  std::vector<Vertex> uncut_;  // kept for their memory: what `CutAway` and `Fill` work with
  Mesh filled_;
  LetterSheet letters_;
};

}  // namespace engine
