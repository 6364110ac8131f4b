/*
 * Draws a grid and the map's signs over the stage, and turns a finger's way into a stroke. The
 * stroke waits until `Take` fetches it; `Lay` then changes the map that its caller passes, not the
 * copy shown here, which is replaced only through `Follow`. Rows are counted downwards while the
 * world's y grows upwards, so the sign of y changes between the two.
 */
#include "drawing.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/canvas.h"
#include "engine/screen.h"
#include "game/core/data_asset_stage.h"
#include "game/core/measures.h"
#include "game/names/action_key.h"
#include "game/player/input/gesture.h"

using namespace game;

using engine::Point;

namespace {

constexpr Point kCell{kColumnWidth, kRowHeight};
constexpr Point kEverything{1000, 1000};
constexpr float kAfar = 2;      // times as much of the stage is seen as in play
constexpr float kFlick = 0.1f;  // of the screen's width
constexpr engine::Colour kLine{255, 154, 46, 90}, kSign{255, 200, 120, 255}, kDark{29, 27, 38, 255};

struct Cell {
  int X, Y;
};

// Cells lie around their places, so half a cell is added before rounding down. At -0.7 columns
// that makes -0.2 and thus cell -1, where a plain cast would give 0.
Cell CellAt(Point pixel) {
  const Point place = engine::Screen::Get().World.FromScreen(pixel);
  return {static_cast<int>(std::floor(place.x / kCell.x + 0.5f)),
          -static_cast<int>(std::floor(place.y / kCell.y + 0.5f))};
}

/// Where a place of the world is seen in the interface.
Point Seen(Point place) {
  const engine::Screen& screen = engine::Screen::Get();
  return screen.Interface.FromScreen(screen.World.ToScreen(place));
}

std::string Changed(StageText& map, const Stroke& stroke) {
  const auto [x, y, flick] = stroke;
  const char sign = map.At(x, y);
  if (sign == ' ' && flick != ActionKey::NONE) return "is air: a flick begins on the ground that it means";
  if (flick == ActionKey::FLICK_UP || flick == ActionKey::FLICK_DOWN) {
    const bool up = flick == ActionKey::FLICK_UP;
    const int to = up ? y - 1 : y + 1;
    // The new cell is written before the old one is cleared, so a refused move loses nothing. This
    // comes before the test for ground, so other signs can be moved too.
    if (map.At(x, to) != ' ' || !map.Put(x, to, sign)) return "has no room to go there";
    map.Put(x, y, ' ');
    return up ? "goes up" : "goes down";
  }
  // Signs that are no ground are kept: neither a tap nor a flick aside may overwrite them.
  const auto ground = std::ranges::find(Grounds(), sign, &GroundKind::Sign);
  if (sign != ' ' && ground == Grounds().end())
    return std::string("here stands ").append(1, sign).append(", as the file says");
  if (flick != ActionKey::NONE) {
    map.Put(x, y, ' ');
    return "air";
  }
  // Air is asked about first, since `ground` may then be the end, from which no step is allowed.
  // The last kind leads back to the first.
  const GroundKind& next = sign == ' ' || ground + 1 == Grounds().end() ? Grounds()[0] : ground[1];
  return map.Put(x, y, next.Sign) ? std::string(next.Name) : "lies before the map's first line or column";
}

}  // namespace

std::string Lay(StageText& map, const Stroke& stroke) {
  return "[" + std::to_string(stroke.X) + "][" + std::to_string(stroke.Y) + "] " + Changed(map, stroke);
}

Drawing::Drawing(StageText map)
    : Node(engine::Screen::Get().Interface),
      map_(std::move(map)),
      camera_(engine::Screen::Get().World.Camera()),
      area_(*this, kEverything) {
  area_.OnRelease.To<&Drawing::OnFingerUp>(*this);
}

void Drawing::Follow(StageText map) {
  // With the same file the camera stays, so the view does not jump after a stroke.
  if (map.File() != map_.File()) camera_ = engine::Screen::Get().World.Camera();
  map_ = std::move(map);
  Parent(engine::Screen::Get().Interface);  // in front of the new game
}

void Drawing::Move(int across, int down) {
  camera_ = camera_ + Point{kCell.x * static_cast<float>(across), -kCell.y * static_cast<float>(down)};
}

void Drawing::Look() const {
  engine::Screen& screen = engine::Screen::Get();
  screen.World.Camera(camera_);
  screen.World.HalfHeight(screen.Interface.HalfHeight() * kAfar);
}

void Drawing::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour) const {
  const Point size = engine::Screen::Get().Size();
  // The loops need the smaller numbers in `first`. `CellAt` turns y round, so the greatest y in
  // pixels gives the smallest row.
  const Cell first = CellAt({0, size.y}), last = CellAt({size.x, 0});
  const auto line = [&](Point from, Point to) {
    canvas.Fill({{from, {to.x, from.y}, to, {from.x, to.y}}}, kLine, place);
  };
  for (int x = first.X; x <= last.X; ++x) {
    // Half a cell back from its place, so that the line runs between two cells and not through the
    // signs.
    const float left = Seen({ToViewX(x) - kCell.x / 2, 0}).x;
    line({left, -kEverything.y}, {left + 0.3f, kEverything.y});
  }
  for (int y = first.Y; y <= last.Y; ++y) {
    const float bottom = Seen({0, ToViewY(y) - kCell.y / 2}).y;
    line({-kEverything.x, bottom}, {kEverything.x, bottom + 0.3f});
    for (int x = first.X; x <= last.X; ++x) {
      const char sign = map_.At(x, y);
      if (sign == ' ') continue;
      const Point foot = Seen({ToViewX(x), ToViewY(y)}) - Point{0, 2.5f};
      canvas.Write({&sign, 1}, 7, place * engine::Matrix{.place = foot}, 0.5f, kSign, kDark);
    }
  }
}

void Drawing::OnFingerUp(const engine::Touch& finger) {
  const engine::Layer& interface = engine::Screen::Get().Interface;
  player::FingerTrail way;
  way.Reset(interface.FromScreen(finger.Pressed));
  // Only the two ends of the way are given, so a detour between them does not count.
  way.Update(1, interface.FromScreen(finger.Now));
  // The cell is the one where the finger came down, since a flick may end over another.
  const Cell cell = CellAt(finger.Pressed);
  // Replaces a stroke that nobody has taken yet.
  stroke_ = {cell.X, cell.Y, way.FindFlick(kFlick)};
}

std::optional<Stroke> Drawing::Take() { return std::exchange(stroke_, std::nullopt); }
