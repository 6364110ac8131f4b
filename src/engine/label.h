#pragma once

#include <string>
#include <string_view>

#include "node.h"

namespace engine {

/// A text in the picture. Its place is the middle, the left or the right end of its first line.
class Label : public Node {
 public:
  enum class Align { Left, Middle, Right };

  Label(Node& parent, float size, Align align = Align::Middle, Point place = {});

  const std::string& Text() const { return text_; }
  void Text(std::string_view text) { text_ = text; }

  /// The width of the longest line and the height of all, in units. Known before anything is drawn.
  Point Extent() const;

  float Size() const { return size_; }  ///< the height of the letters' body in units; below 5 they can't be read
  void LineSpacing(float sizes) { lineSpacing_ = sizes; }     ///< from line to line, in sizes of the letters
  void Outline(engine::Colour colour) { outline_ = colour; }  ///< without alpha there is none

 protected:
  void Draw(Canvas& canvas, const Matrix& place, Colour tint) const override;

 private:
  std::string text_;
  float size_;
  Align align_;
  float lineSpacing_ = 1.27f;
  Colour outline_{29, 27, 38, 255};
};

}  // namespace engine
