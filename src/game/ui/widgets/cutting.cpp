#include "cutting.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas.h"

namespace game::ui {

using engine::Colour;
using engine::Mesh;
using engine::Point;

constexpr Colour kPaper{247, 235, 218, 255}, kNight{29, 27, 38, 255}, kEarth{15, 14, 22, 255};
constexpr float kAtCorner = 0.586f;  // 2 - √2: a line is as wide along the cut corners as elsewhere

void Cutting::Draw(engine::Canvas& canvas, const engine::Matrix& place, Colour tint) const {
  if (soft_ != canvas.Pixel()) {
    soft_ = canvas.Pixel();
    mesh_.clear();
    Cut(mesh_, soft_);
  }
  canvas.Draw(mesh_, place, tint);
}

/// A sheet whose upper right and lower left corner are cut.
static engine::Ring Sheet(Point size, float cut, Point middle = {}) {
  const float x = size.x / 2, y = size.y / 2;
  engine::Ring ring{{-x, y}, {x - cut, y}, {x, y - cut}, {x, -y}, {cut - x, -y}, {-x, cut - y}};
  for (Point& corner : ring) corner = corner + middle;
  return ring;
}

/// Light falls from the upper left: the line around the sheet is brighter on that side.
static void CutSheet(Mesh& mesh, Point size, const Style& style, Point middle, float soft) {
  const engine::Ring outer = Sheet(size, style.Cut, middle);
  engine::Cut(mesh, {outer}, style.Fill, soft);
  const float line = style.Line;
  if (line <= 0) return;
  const engine::Ring inner =
      Sheet(size - Point{2 * line, 2 * line}, std::max(0.f, style.Cut - kAtCorner * line), middle);
  const float light = style.Edge / 100;
  const engine::Ring lit{outer[5], outer[0], outer[1], outer[2], inner[2], inner[1], inner[0], inner[5]};
  const engine::Ring dim{outer[2], outer[3], outer[4], outer[5], inner[5], inner[4], inner[3], inner[2]};
  engine::Cut(mesh, {lit}, engine::Fade(kPaper, light), soft);
  engine::Cut(mesh, {dim}, engine::Fade(kPaper, light * 0.35f), soft);
}

Paper::Paper(engine::Node& parent, std::string_view style, Point size, Point place)
    : Cutting(parent, place), name_(style), style_(Layout::Get().StyleOf(style)), size_(size) {
  Face.Y(style_.Y);
}

void Paper::Size(Point size) {
  if (size == size_) return;
  size_ = size;
  ForgetCut();
}

void Paper::State(std::string_view state) {
  style_ = Layout::Get().StyleOf(name_, state);
  Face.Y(style_.Y);
  Face.Alpha(style_.Icon / 100);
  ForgetCut();
}

void Paper::Corners(float cut) {
  style_.Cut = cut;
  ForgetCut();
}

void Paper::Fill(Colour colour) {
  if (colour == style_.Fill && !outline_) return;
  outline_.reset();
  style_.Fill = colour;
  ForgetCut();
}

void Paper::Outlined(Colour fill, Colour line) {
  outline_ = line;
  style_.Fill = fill;
  ForgetCut();
}

void Paper::Cut(Mesh& mesh, float soft) const {
  if (outline_) {
    constexpr float kLine = 0.4f;
    engine::Cut(mesh, {Sheet(size_, style_.Cut)}, *outline_, soft);
    engine::Cut(mesh, {Sheet(size_ - Point{2 * kLine, 2 * kLine}, style_.Cut - kAtCorner * kLine)}, style_.Fill, soft);
    return;
  }
  const Style edge{.Fill = engine::Fade(kEarth, 0.6f), .Cut = style_.Cut};
  if (style_.Back > 0) CutSheet(mesh, size_, edge, {0, -style_.Back}, soft);
  if (style_.Deep > 0) {  // a frame that ends so far below the sheet, with a dark hole to sink into
    const Style rim{.Fill = {36, 33, 45, 255}, .Cut = style_.Cut, .Line = style_.Line, .Edge = 35};
    const Style dark{.Fill = {23, 21, 29, 255}, .Cut = style_.Cut};
    const engine::Box frame{-size_.x / 2, -size_.y / 2 - style_.Deep, size_.x / 2, size_.y / 2 - 1};
    const engine::Box hole{frame.left + 1, frame.bottom + 1, frame.right - 1, frame.top - 0.5f};
    CutSheet(mesh, frame.Size(), rim, frame.Middle(), soft);
    CutSheet(mesh, hole.Size(), dark, hole.Middle(), soft);
  }
  Style face = style_;
  face.Fill = engine::Fade(face.Fill, face.Alpha / 100);
  CutSheet(mesh, size_, face, {0, style_.Y}, soft);
}

/// One that is larger than the screen is drawn as a single colour: the canvas then leaves out all that it hides.
void Paper::Draw(engine::Canvas& canvas, const engine::Matrix& place, Colour tint) const {
  const engine::Box seen = canvas.Seen(place), own = engine::Box::Around({}, size_);
  const bool isOverAll =
      own.left < seen.left && own.bottom < seen.bottom && own.right > seen.right && own.top > seen.top;
  if (!isOverAll || canvas.IsMasked()) return Cutting::Draw(canvas, place, tint);
  canvas.Cover(engine::Multiply(tint, engine::Fade(style_.Fill, style_.Alpha / 100)));
}

Gauge::Gauge(engine::Node& parent, const LayoutPart& part, Point place)
    : Cutting(parent, place),
      size_(part.Size),
      back_(Layout::Get().ColourOf(part.Words.at(0))),
      trail_(Layout::Get().ColourOf(part.Words.at(1))),
      fill_(Layout::Get().ColourOf(part.Words.at(2))) {}

void Gauge::Value(float share) {
  value_ = std::clamp(share, 0.f, 1.f);
  ForgetCut();
}

void Gauge::Trail(float share) {
  trailValue_ = std::clamp(share, 0.f, 1.f);
  ForgetCut();
}

void Gauge::Fill(Colour colour) {
  fill_ = colour;
  ForgetCut();
}

void Gauge::TrailColour(Colour colour) {
  trail_ = colour;
  ForgetCut();
}

void Gauge::Width(float width) {
  size_.x = width;
  ForgetCut();
}

/// A piece of the bar, with a rim all around.
engine::Shape Gauge::Slanted(float from, float to, float rim) const {
  const float slant = size_.y * 0.2f, top = size_.y / 2 + rim;
  return {{{from - rim + slant, top}, {to + rim + slant, top}, {to + rim - slant, -top}, {from - rim - slant, -top}}};
}

void Gauge::Cut(Mesh& mesh, float soft) const {
  const float width = size_.x, top = size_.y / 2, slant = size_.y * 0.2f;
  if (back_.a) {  // a dark bed that ends a little beyond the bar, with a hairline of light
    engine::Cut(mesh, Slanted(-1, width + 1, 1), engine::Fade(kPaper, 0.3f), soft);
    engine::Cut(mesh, Slanted(-1, width + 1, 0.75f), back_, soft);
  }
  if (trailValue_ > 0 && trail_.a) engine::Cut(mesh, Slanted(0, width * trailValue_), trail_, soft);
  if (value_ > 0) {
    const float end = width * value_;
    engine::Cut(mesh, Slanted(0, end), fill_, soft);
    const float low = top - size_.y * 0.22f;  // a band of light lies along the upper edge
    engine::Cut(mesh, {{{slant, top}, {end + slant, top}, {end + slant * 0.55f, low}, {slant * 0.55f, low}}},
                engine::Fade(engine::kWhite, 0.35f), soft);
  }
}

GaugeSlide::GaugeSlide(Gauge& gauge, const FeatureLayout& told)
    : valueCurve_(told.Curve("MainCurve")),
      trailCurve_(told.Curve("ShadowCurve")),
      value_(gauge, &Gauge::Value),
      trail_(gauge, &Gauge::Trail) {}

void GaugeSlide::Start(float from, float to, float seconds) {
  value_.Start({.From = from, .To = to, .Length = seconds, .Along = &valueCurve_});
  trail_.Start({.From = from, .To = to, .Length = seconds, .Along = &trailCurve_});
}

Tank::Tank(engine::Node& parent, const LayoutPart& part, Point place)
    : Cutting(parent, place),
      size_(part.Size),
      back_(Layout::Get().ColourOf(part.Words.at(0))),
      fill_(Layout::Get().ColourOf(part.Words.at(1))) {}

void Tank::Value(float share) {
  if (share == value_) return;
  value_ = std::clamp(share, 0.f, 1.f);
  ForgetCut();
}

void Tank::Fill(Colour colour) {
  fill_ = colour;
  ForgetCut();
}

void Tank::Cut(Mesh& mesh, float soft) const {
  constexpr float kCorner = 2;
  const float x = size_.x / 2, y = size_.y / 2;
  engine::Cut(mesh, {Sheet(size_ + Point{0.9f, 0.9f}, kCorner)}, kNight, soft);
  engine::Cut(mesh, {Sheet(size_, kCorner)}, back_, soft);
  if (value_ <= 0) return;
  const float top = -y + size_.y * value_;
  // The colour fills the box up to `top`, which may lie above, between or below the two cut corners.
  engine::Ring full{{-x, top}};
  if (top > y - kCorner) {
    full.push_back({x - (top - (y - kCorner)), top});
    full.push_back({x, y - kCorner});
  } else {
    full.push_back({x, top});
  }
  full.push_back({x, -y});
  if (top > kCorner - y) {
    full.push_back({kCorner - x, -y});
    full.push_back({-x, kCorner - y});
  } else {
    full[0].x = kCorner - x - (top + y);
    full.push_back({kCorner - x, -y});
  }
  engine::Cut(mesh, {full}, fill_, soft);
  engine::Cut(mesh, {{full[0], full[1], full[1] + Point{0, -0.7f}, full[0] + Point{0, -0.7f}}},
              engine::Fade(engine::kWhite, 0.4f), soft);
}

RingGauge::RingGauge(engine::Node& parent, const LayoutPart& part, Point place)
    : Cutting(parent, place),
      radius_(part.Numbers.at(0)),
      width_(part.Numbers.at(1)),
      back_(Layout::Get().ColourOf(part.Words.at(0))),
      fill_(Layout::Get().ColourOf(part.Words.at(1))) {}

void RingGauge::Value(float share) {
  if (share == value_) return;
  value_ = std::clamp(share, 0.f, 1.f);
  ForgetCut();
}

void RingGauge::Cut(Mesh& mesh, float soft) const {
  // A point on a hexagon with a corner at the top, clockwise from there. Between two corners its sides come closer to
  // the middle.
  const auto at = [](float degrees, float radius) {
    constexpr float kCos30 = 0.866f;
    const float far = kCos30 / std::cos((std::fmod(degrees, 60.f) - 30) * engine::kRadians);
    return engine::Direction(90 - degrees) * (radius * far);
  };
  const auto arc = [&](float share, Colour colour) {
    if (share <= 0 || !colour.a) return;
    engine::Ring band;
    std::vector<float> stops;
    for (float angle = 0; angle < 360 * share; angle += 60) stops.push_back(angle);
    stops.push_back(360 * share);
    for (const float angle : stops) band.push_back(at(angle, radius_));
    for (std::size_t i = stops.size(); i-- > 0;) band.push_back(at(stops[i], radius_ - width_));
    engine::Cut(mesh, {band}, colour, soft);
  };
  arc(1, back_);
  arc(value_, fill_);
}

Glow::Glow(engine::Node& parent, const LayoutPart& part, engine::Point place)
    : Cutting(parent, place), radius_(part.Numbers.at(0)), colour_(Layout::Get().ColourOf(part.Words.at(0))) {}

void Glow::Cut(Mesh& mesh, float) const { engine::Glow(mesh, {}, radius_, colour_); }

}  // namespace game::ui
