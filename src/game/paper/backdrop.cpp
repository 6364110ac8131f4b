#include "backdrop.h"

#include <algorithm>
#include <array>

#include "dice.h"
#include "engine/canvas.h"
#include "engine/screen.h"
#include "kit.h"
#include "pieces.h"
#include "scissors.h"

namespace paper {

using engine::Colour;
using engine::Ink;
using engine::Matrix;
using engine::Point;

namespace {

constexpr float kSlide = 480;   // so far the whole picture may go up or down
constexpr float kWidest = 202;  // the widest screen, in units, that a land is made for; a wider one shows it larger
constexpr std::array<float, 5> kDepths{28, 58, 94, 138, 190};  // how far below the line each sheet of earth begins

bool IsEdge(const Land::Piece& piece) { return piece.What != Land::Piece::Kind::Part; }

}  // namespace

/// Cuts a land for a screen that is so `tall`, in units. 0,0 is the middle of the walking line.
class Backdrop::Cutter {
 public:
  Cutter(const Land& land, float tall, float pixel, std::vector<Layer>& layers)
      : land_(land),
        colours_(*land.Colours),
        top_(land.Line ? tall * *land.Line : tall / 2 - kLine),
        bottom_(top_ - tall - kSlide),
        scissors_(Kit::Get(), colours_, pixel),
        layers_(layers) {}

  void Cut() {
    for (std::size_t i = 0; i < land_.Sheets.size(); ++i) {
      const Land::Sheet& sheet = land_.Sheets[i];
      switch (sheet.What) {
        case Land::Sheet::Kind::Sky: Sky(sheet, FloorBehind(i)); break;
        case Land::Sheet::Kind::Disc: Disc(sheet); break;
        case Land::Sheet::Kind::Cloud: Clouds(sheet); break;
        case Land::Sheet::Kind::Ray: Rays(sheet); break;
        case Land::Sheet::Kind::Glow: Glows(sheet); break;
        default: Paper(sheet, FloorBehind(i)); break;
      }
    }
    for (std::size_t i = 0; HasEarth() && i < kDepths.size(); ++i) Earth(i);
  }

 private:
  /// What is cut next moves sideways by that share of the picture's way.
  void Begin(float share) {
    if (layers_.empty() || layers_.back().Share != share) layers_.push_back({share, {}});
    scissors_.Onto = &layers_.back().Mesh;
  }

  void Sky(const Land::Sheet& sheet, float floor) {
    Begin(0);
    std::vector<Ink::Stop> stops = sheet.Stops;
    for (Ink::Stop& stop : stops) stop.y *= top_;
    constexpr float kSide = kWidest / 2;
    scissors_.Fill({{{-kSide, floor}, {kSide, floor}, {kSide, top_ + kSlide}, {-kSide, top_ + kSlide}}}, Ink(stops));
  }

  void Disc(const Land::Sheet& sheet) {
    constexpr float kClear = 18;  // so far below the upper edge of the screen a sun stays
    const float radius = sheet.Numbers[2];
    const float highest = sheet.Stays ? top_ : top_ - radius - kClear;
    const Point middle{sheet.Numbers[0] - kMiddle, std::min(-sheet.Numbers[1], highest)};
    engine::Ring ring;
    for (int i = 0; i < 64; ++i) ring.push_back(middle + engine::Direction(static_cast<float>(i) * 360 / 64) * radius);
    Begin(0.1f);
    constexpr float kGlow = 75;  // its radius, around a disc of any size
    scissors_.Glow(middle, kGlow, Fade(sheet.Tone, 0.95f));
    scissors_.Fill({ring}, sheet.Tone);
  }

  void Clouds(const Land::Sheet& sheet) {
    // x counts in widths of the cloud, y in units.
    constexpr Point kOutline[]{{0, 0},        {0.2f, 1.6f}, {0.36f, 1},    {0.56f, 3.2f},
                               {0.78f, 1.8f}, {1, 0},       {0.7f, -0.9f}, {0.3f, -1.2f}};
    const Colour tone = Fade(Mix(colours_[Hue::sky2], colours_[Hue::light], 0.5f), 0.5f);
    Begin(0.1f);
    for (std::size_t i = 0; i < sheet.Numbers.size(); i += 3) {
      engine::Ring ring;
      for (const Point p : kOutline) {
        ring.push_back({sheet.Numbers[i] - kMiddle + p.x * sheet.Numbers[i + 2], -sheet.Numbers[i + 1] + p.y});
      }
      scissors_.Fill({ring}, tone);
    }
  }

  void Rays(const Land::Sheet& sheet) {
    constexpr float kEnd = -16;      // below the walking line they have faded
    constexpr float kSlant = 0.48f;  // units to the right for each one down
    Begin(0);
    for (std::size_t i = 0; i < sheet.Numbers.size(); i += 4) {
      const float x = sheet.Numbers[i] - kMiddle, y = -sheet.Numbers[i + 1], wide = sheet.Numbers[i + 2];
      const float across = kSlant * (y - kEnd);
      const Colour light = colours_[Hue::light];
      scissors_.Fill({{{x, y}, {x + wide, y}, {x + wide + across, kEnd}, {x - wide * 0.6f + across, kEnd}}},
                     Ink({{kEnd, Fade(light, 0)}, {y, Fade(light, sheet.Numbers[i + 3])}}));
    }
  }

  void Glows(const Land::Sheet& sheet) {
    Begin(0.3f);
    for (std::size_t i = 0; i < sheet.Numbers.size(); i += 4) {
      scissors_.Glow({sheet.Numbers[i] - kMiddle, -sheet.Numbers[i + 1]}, sheet.Numbers[i + 2],
                     Fade(colours_[Hue::accent], sheet.Numbers[i + 3]));
    }
  }

  /// Where a sheet may end, because the next one that crosses the whole picture covers what lies below.
  float FloorBehind(std::size_t sheet) const {
    for (std::size_t i = sheet + 1; i < land_.Sheets.size(); ++i) {
      const Land::Sheet& next = land_.Sheets[i];
      const auto edge = std::ranges::find_if(next.Pieces, IsEdge);
      if (next.What != Land::Sheet::Kind::Paper || edge == next.Pieces.end()) continue;
      return LowestOf(EdgeOf(*edge));
    }
    return HasEarth() ? LowestOf(EarthEdge(0)) : bottom_;
  }

  /// With a little more, so that no gap shows.
  static float LowestOf(const engine::Ring& edge) { return std::ranges::min(edge, {}, &Point::y).y - 2; }

  /// Pictures that fill the screen show no earth: they have a line of their own, and no stage before them.
  bool HasEarth() const { return !land_.Line; }

  engine::Ring EarthEdge(std::size_t sheet) const {
    const float seed = static_cast<float>(land_.BuriedSeed) + 10 * static_cast<float>(sheet);
    return EdgeOf({.What = Land::Piece::Kind::Ridge, .Numbers = {kDepths[sheet], 5, 44, seed}});
  }

  /// Beside a stage's ground, sheets of earth are seen, the deeper the darker, with things that lie buried there.
  /// They have heights of their own: they move less than the stage, so they never meet the sheets of its `Earth`.
  void Earth(std::size_t sheet) {
    constexpr float kHaze = 0.5f, kDarker = 0.17f;  // of the first sheet, and of each next one
    constexpr float kApart = 58, kHigh = 13;        // of the buried things: from one to the next, and their size
    const Colour deep = colours_[Hue::deep], edge = colours_[Hue::edge];
    const auto number = static_cast<int>(sheet);
    const Colour tone =
        Mix(Mix(colours_[Hue::near], colours_[Hue::sky2], kHaze), deep, kDarker * static_cast<float>(sheet));
    const engine::Ring line = EarthEdge(sheet);
    Begin(0.9f);
    for (float x = kSceneryLeft; x < kSceneryRight && !land_.Buried.empty(); x += kApart) {
      const auto chance = [&, column = static_cast<int>(x)](int of) {
        return Dice({land_.BuriedSeed, column, number, of});
      };
      const Part& thing = *Chosen(land_.Buried, chance(1));
      const engine::Box bounds = thing.Bounds();
      const float size = (kHigh + 4 * static_cast<float>(sheet)) / std::max(bounds.top, bounds.Size().x * 1.3f);
      const Point place{x + kApart * 0.7f * chance(2), -kDepths[sheet] - 3};
      scissors_.Plain(thing, Matrix::At(place, 20 - 40 * chance(3), {size, size}), Mix(tone, edge, 0.08f));
    }
    scissors_.Sheet(line, {.Lip = Mix(tone, edge, 0.2f),
                           .Upper = tone,
                           .Lower = Mix(tone, deep, 0.25f),
                           .Length = 45,
                           .Floor = sheet + 1 < kDepths.size() ? LowestOf(EarthEdge(sheet + 1)) : bottom_});
  }

  void Paper(const Land::Sheet& sheet, float floor) {
    constexpr float kLow = 134, kLift = 0.3f;  // on a screen with less than this above the line, what hangs is lifted
    const bool hangs = sheet.What == Land::Sheet::Kind::Hang;
    const float zero = hangs ? top_ + std::max(0.f, kLift * (kLow - top_)) : 0;  // its pieces count from there
    Begin(sheet.Share);
    for (const Land::Piece& piece : sheet.Pieces) {
      if (IsEdge(piece)) {
        engine::Ring edge = EdgeOf(piece);
        for (Point& p : edge) p.y += zero;
        if (hangs) {
          constexpr float kBeam = 14;  // above it there is sky, which shows when the whole picture slides down
          edge.insert(edge.end(), {{kSceneryRight, top_ + kSlide}, {kSceneryLeft, top_ + kSlide}});
          scissors_.Fill({edge}, Ink({{zero, sheet.Tone}, {zero + kBeam, colours_[Hue::sky1]}}));
        } else {
          scissors_.Sheet(edge, {.Lip = Mix(sheet.Tone, colours_[Hue::edge], 0.45f),
                                 .Upper = sheet.Tone,
                                 .Lower = Mix(sheet.Tone, colours_[Hue::sky2], 0.4f),
                                 .Floor = floor});
        }
        continue;
      }
      for (const auto& [part, place, size, turn] : SpotsOf(piece)) {
        const auto at = [&](float moved) {
          return Matrix::At(place + Point{moved * 0.8f, zero - moved}, turn, {size, std::abs(size)});
        };
        if (sheet.What == Land::Sheet::Kind::Hole) {  // the paper's thickness shows at the lower right
          scissors_.Plain(*part, at(1.1f), sheet.Rim);
          scissors_.Plain(*part, at(0), sheet.Tone);
        } else {
          scissors_.Silhouette(*part, at(0), sheet.Tone);
        }
      }
    }
  }

  const Land& land_;
  const Area& colours_;
  const float top_, bottom_;  // the upper edge of the screen, and the lowest that a slide may show
  Scissors scissors_;
  std::vector<Layer>& layers_;
};

Backdrop::Backdrop(engine::Node& parent, std::string_view land)
    : Node(parent), land_(Kit::Get().Scenery().Find(land)) {}

float Backdrop::Line() const {
  if (!land_ || !land_->Line) return kLine;
  return 2 * engine::Screen::Get().Backdrop.HalfHeight() * (0.5f - *land_->Line);
}

void Backdrop::Draw(engine::Canvas& canvas, const Matrix& place, Colour tint) const {
  if (!land_) return;
  const float tall = canvas.Size().y * canvas.Pixel();
  if (screen_ != canvas.Size()) {
    screen_ = canvas.Size();
    layers_.clear();
    Cutter(*land_, tall, canvas.Pixel(), layers_).Cut();
  }
  // A land in front of others fills the screen: nothing of them would show.
  if (tint.a == 255 && !canvas.IsMasked() && !canvas.Vertices().empty()) canvas.Cover(engine::kBlack);
  const float size = std::max(1.f, canvas.Size().x * canvas.Pixel() / kWidest);
  for (const Layer& layer : layers_) {
    const float stays = place.place.x * (1 - layer.Share);  // by so much less the layer moves
    canvas.Draw(layer.Mesh, Matrix::At({-stays, 0}) * place * Matrix::At({0, Line()}, 0, {size, size}), tint);
  }
}

}  // namespace paper
