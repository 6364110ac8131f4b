#pragma once

#include <optional>

#include "colour.h"
#include "geometry.h"

namespace engine {

class Canvas;

/// A place in the picture. It carries what hangs under it: moved, turned, sized, tinted, faded and hidden together.
///
/// Nodes are members that hang themselves under the parent they are given. The world draws by depth, larger is farther,
/// and what is equally deep, like all of the interface, in the order of the tree: later ones lie in front.
class Node {
 public:
  explicit Node(Node& parent, Point place = {}, float depth = 0);
  virtual ~Node();
  Node(const Node&) = delete;
  Node& operator=(const Node&) = delete;

  Node* Parent() const { return parent_; }
  Node* First() const { return first_; }  ///< the hindmost of those under it
  Node* Next() const { return next_; }    ///< the one in front of it, under the same parent
  void Parent(Node& parent);              ///< hangs it in front of all others there; its own place stays as it is

  Point Place() const { return place_; }
  void Place(Point place) { place_ = place; }
  float X() const { return place_.x; }
  void X(float x) { place_.x = x; }
  float Y() const { return place_.y; }
  void Y(float y) { place_.y = y; }

  Point WorldPlace() const { return WorldMatrix().place; }
  Matrix WorldMatrix() const;

  float Rotation() const { return rotation_; }  ///< 0 to 360
  void Rotation(float degrees);
  Point Scale() const { return scale_; }
  void Scale(Point scale) { scale_ = scale; }
  void Scale(float scale) { scale_ = {scale, scale}; }

  float Depth() const { return depth_; }  ///< added to the parent's
  void Depth(float depth) { depth_ = depth; }

  bool Visible() const { return visible_; }
  void Visible(bool visible) { visible_ = visible; }
  bool Shown() const;  ///< visible, like all that carry it

  Colour Tint() const { return Fade(tint_, alpha_); }
  void Tint(Colour tint);  ///< with its alpha
  float Alpha() const { return alpha_; }
  void Alpha(float alpha);

  /// Shows only what lies inside this box of its own, also of all that hangs under it.
  void Mask(std::optional<Box> mask) { mask_ = mask; }

 protected:
  Node() = default;  // the root of a tree

  /// `place` leads from the node's own units to the world's; `tint` is its own with those of all that carry it.
  virtual void Draw(Canvas& /*canvas*/, const Matrix& /*place*/, Colour /*tint*/) const {}

 private:
  friend class Layer;

  Matrix Local() const;
  void Hang(Node* parent);
  void TakeDown();

  Node* parent_ = nullptr;
  Node *first_ = nullptr, *last_ = nullptr;     // of the nodes under it
  Node *next_ = nullptr, *previous_ = nullptr;  // under the same parent
  Point place_;
  Point scale_{1, 1};
  float rotation_ = 0;
  float depth_ = 0;
  float alpha_ = 1;
  Colour tint_;
  bool visible_ = true;
  std::optional<Box> mask_;
};

}  // namespace engine
