/*
 * Moves a cross to the finger on each press and drag and writes its coordinates beside it. Both
 * hang on the touch area, and until the first touch they show the middle, 0,0.
 */
#include "ruler.h"

#include <cmath>
#include <cstdio>

#include "engine/canvas.h"
#include "engine/screen.h"

namespace {

constexpr engine::Point kEverything{1000, 1000};

// Cuts towards zero to half units: 12.74 is doubled to 25.48, cut to 25 and halved to 12.5.
float InHalves(float units) { return static_cast<float>(static_cast<int>(units * 2)) / 2; }

}  // namespace

Ruler::Ruler() : area_(engine::Screen::Get().Interface, kEverything) {
  area_.OnPress.To<&Ruler::OnTouch>(*this);
  area_.OnDrag.To<&Ruler::OnTouch>(*this);
  Show({});
}

void Ruler::Cross::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour) const {
  for (const auto& [x, y] : {engine::Point{kEverything.x, 0.2f}, {0.2f, kEverything.y}}) {
    canvas.Fill({{{-x, -y}, {x, -y}, {x, y}, {-x, y}}}, engine::Colour{255, 154, 46, 255}, place);
  }
}

void Ruler::OnTouch(const engine::Touch& finger) {
  const engine::Point place = engine::Screen::Get().Interface.FromScreen(finger.Now);
  Show({InHalves(place.x), InHalves(place.y)});
}

void Ruler::Show(engine::Point place) {
  cross_.Place(place);
  char text[40];
  std::snprintf(text, sizeof text, "%g,%g", static_cast<double>(place.x), static_cast<double>(place.y));
  place_.Text(text);
  // At 50,-30 the text stands at 30,-22, so it stays on the screen near the edges.
  place_.Place({place.x - std::copysign(20.f, place.x), place.y - std::copysign(8.f, place.y)});  // towards the middle
}
