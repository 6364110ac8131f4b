#pragma once

#include "node.h"

namespace engine {

class Picture;

/// Shows a picture, or nothing when it has none.
class Sprite : public Node {
 public:
  /// The way in which a part of it shows, if not all does.
  enum class Fill { FromLeft, FromRight, FromBottom, FromTop, Clockwise };

  explicit Sprite(Node& parent, const engine::Picture* picture = nullptr, Point place = {}, float depth = 0)
      : Node(parent, place, depth), picture_(picture) {}

  const engine::Picture* Picture() const { return picture_; }
  void Picture(const engine::Picture* picture) { picture_ = picture; }

  bool Flipped() const { return flipped_; }
  void Flipped(bool flipped) { flipped_ = flipped; }

  float Filled() const { return filled_; }  ///< the share that shows, 0 to 1
  void Filled(float share) { filled_ = share; }
  void FillWay(Fill way) { fillWay_ = way; }

  void Light(bool light) { light_ = light; }  ///< adds up with what is behind, like a flame

 protected:
  void Draw(Canvas& canvas, const Matrix& place, Colour tint) const override;

 private:
  void DrawSide(Canvas& canvas, const Matrix& place, Colour tint) const;
  void DrawSector(Canvas& canvas, const Matrix& place, Colour tint) const;

  const engine::Picture* picture_;
  bool flipped_ = false;
  bool light_ = false;
  float filled_ = 1;
  Fill fillWay_ = Fill::FromLeft;
};

}  // namespace engine
