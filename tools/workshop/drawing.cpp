#include "drawing.h"

#include <cmath>
#include <utility>

#include "engine/screen.h"
#include "game/core/static.h"
#include "game/player/input/gesture.h"
#include "stage_text.h"

using ENUM::ActionKey;

namespace {

constexpr engine::Point kEverything{1000, 1000};
constexpr float kFlick = 0.1f;  // of the screen's width
constexpr engine::Colour kLine{255, 154, 46, 200};

struct Cell {
  int X, Y;
};

Cell CellAt(engine::Point pixel) {
  constexpr float kWide = STATIC::ONE_GRID_DISTANCE, kHigh = STATIC::ONE_HEIGHT_DISTANCE;
  const engine::Point place = engine::Screen::Get().World.FromScreen(pixel);
  return {static_cast<int>(std::floor((place.x + kWide / 2) / kWide)),
          -static_cast<int>(std::floor((place.y + kHigh / 2) / kHigh))};
}

}  // namespace

Drawing::Drawing()
    : area_(engine::Screen::Get().Interface, kEverything),
      across_(area_, {.Face = kLine}, {kEverything.x, 0.3f}),
      down_(area_, {.Face = kLine}, {0.3f, kEverything.y}) {
  across_.Visible(false);
  down_.Visible(false);
  area_.OnPress.To<&Drawing::Event_Press>(*this);
  area_.OnRelease.To<&Drawing::Event_Release>(*this);
}

void Drawing::Event_Press(const engine::Touch& finger) {
  const engine::Screen& screen = engine::Screen::Get();
  const Cell cell = CellAt(finger.Pressed);
  const engine::Point pixel = screen.World.ToScreen({STATIC::ToViewX(cell.X), STATIC::ToViewY(cell.Y)});
  const engine::Point middle = screen.Interface.FromScreen(pixel);
  across_.Place({0, middle.y});
  across_.Visible(true);
  down_.Place({middle.x, 0});
  down_.Visible(true);
}

void Drawing::Event_Release(const engine::Touch& finger) {
  const engine::Layer& interface = engine::Screen::Get().Interface;
  GameSystem::World2D::PhantomObject::Player::Input::PointDataHistory way;
  way.Reset(interface.FromScreen(finger.Pressed));
  way.Update(1, interface.FromScreen(finger.Now));
  const Cell cell = CellAt(finger.Pressed);
  stroke_ = {cell.X, cell.Y, way.ToFindFlick(kFlick)};
}

std::string Lay(StageText& map, const Stroke& stroke) {
  constexpr std::string_view kGround = "-=~";
  const auto [x, y, flick] = stroke;
  const char sign = map.At(x, y);
  const std::string cell = "[" + std::to_string(x) + "][" + std::to_string(y) + "] ";
  const std::size_t ground = kGround.find(sign);
  bool done = true;
  if (flick == ActionKey::FLICK_UP || flick == ActionKey::FLICK_DOWN) {
    const int to = flick == ActionKey::FLICK_UP ? y - 1 : y + 1;
    done = sign != ' ' && map.At(x, to) == ' ' && map.Put(x, to, sign) && map.Put(x, y, ' ');
  } else if (sign != ' ' && ground == kGround.npos) {
    return cell + "here stands " + sign + ", as the file says";
  } else if (flick == ActionKey::NONE) {
    done = map.Put(x, y, sign == ' ' ? kGround[0] : kGround[(ground + 1) % kGround.size()]);
  } else {
    done = map.Put(x, y, ' ');
  }
  return done ? "" : cell + "there is no room";
}

std::optional<Stroke> Drawing::Take() { return std::exchange(stroke_, std::nullopt); }
