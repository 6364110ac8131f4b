#pragma once

#include <optional>
#include <string>

#include "engine/node.h"
#include "engine/shape.h"
#include "engine/tween.h"
#include "layout.h"

namespace game::ui {

/// A paper shape. Its triangles are kept until it changes, or the size of a pixel does.
class Cutting : public engine::Node {
 public:
  using Node::Node;

 protected:
  /// Adds its triangles. `soft` is how wide their edges fade out: one pixel.
  virtual void Cut(engine::Mesh& mesh, float soft) const = 0;
  void ForgetCut() { soft_ = 0; }

  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  mutable engine::Mesh mesh_;
  mutable float soft_ = 0;  // with which it was cut; 0: it has to be cut anew
};

/// A cut sheet: the ground of windows, buttons and slots. Two of its corners are cut, its upper left edge is lit.
class Paper : public Cutting {
 public:
  Paper(engine::Node& parent, std::string_view style, engine::Point size, engine::Point place = {});

  engine::Point Size() const { return size_; }
  void Size(engine::Point size);
  void State(std::string_view state);                       ///< of its style: "pressed", "chosen"; "" is at rest
  void Fill(engine::Colour colour);                         ///< instead of its style's, until `State`
  void Corners(float cut);                                  ///< how far two of them are cut; also until `State`
  void Outlined(engine::Colour fill, engine::Colour line);  ///< flat, with a line all around, until `Fill`

  bool IsOpaque() const { return style_.Fill.a > 240; }  ///< hides what lies behind it: tests ask for that

  /// Hang here what lies on the sheet: it sinks with it when the sheet is pressed.
  engine::Node Face{*this};

 protected:
  void Cut(engine::Mesh& mesh, float soft) const override;
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  std::string name_;
  Style style_;
  engine::Point size_;
  std::optional<engine::Colour> outline_;
};

/// A bar with slanted ends: life, guard, a blow to come. What was just lost trails behind. Its place is its left end.
class Gauge : public Cutting {
 public:
  Gauge(engine::Node& parent, const LayoutPart& part, engine::Point place);

  float Value() const { return value_; }
  void Value(float share);
  void Trail(float share);  ///< up to where the trail reaches
  void Fill(engine::Colour colour);
  void TrailColour(engine::Colour colour);
  void Width(float width);

 protected:
  void Cut(engine::Mesh& mesh, float soft) const override;

 private:
  engine::Shape Slanted(float from, float to, float rim = 0) const;

  engine::Point size_;
  engine::Colour back_, trail_, fill_;
  float value_ = 1, trailValue_ = 0;
};

/// Moves a gauge and its trail to a new value, each along a curve of the layout.
class GaugeSlide {
 public:
  GaugeSlide(Gauge& gauge, const FeatureLayout& told);

  void Start(float from, float to, float seconds);

 private:
  const engine::Curve valueCurve_, trailCurve_;
  engine::Tween value_, trail_;
};

/// A box that is filled from its bottom up: how much is left of a state, or how ready a gift is.
class Tank : public Cutting {
 public:
  Tank(engine::Node& parent, const LayoutPart& part, engine::Point place);

  void Value(float share);
  void Fill(engine::Colour colour);

 protected:
  void Cut(engine::Mesh& mesh, float soft) const override;

 private:
  engine::Point size_;
  engine::Colour back_, fill_;
  float value_ = 1;
};

/// A six-cornered ring that fills clockwise from the top: how soon something can be done again.
class RingGauge : public Cutting {
 public:
  RingGauge(engine::Node& parent, const LayoutPart& part, engine::Point place);

  float Value() const { return value_; }
  void Value(float share);

 protected:
  void Cut(engine::Mesh& mesh, float soft) const override;

 private:
  float radius_, width_;
  engine::Colour back_, fill_;
  float value_ = 1;
};

/// Light that falls off around its place.
class Glow : public Cutting {
 public:
  Glow(engine::Node& parent, const LayoutPart& part, engine::Point place);

 protected:
  void Cut(engine::Mesh& mesh, float soft) const override;

 private:
  float radius_;
  engine::Colour colour_;
};

}  // namespace game::ui
