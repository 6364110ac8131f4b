#include "background.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/screen.h"
#include "game/core/measures.h"
#include "game/names/stage.h"
#include "game/paper/kit.h"

namespace game::world {

namespace {

constexpr float kOutOfSight = -2 * kLayoutHeight;  // below the screen: above the land there is only sky
constexpr float kMaxDrift = 60;                    // farther, an edge of the land would show
constexpr float kAirDepth = -100;                  // in front of all figures
const engine::Curve kFieldOut("fast 1:1");
const engine::Curve kFieldIn("soft 1:1");

}  // namespace

std::string_view LandOf(StageCategory area, std::string_view own) {
  if (!own.empty()) return own;
  switch (area) {
    using enum StageCategory;
    case ASH_DRIFT: return "ash";
    case ASH_NEST: return "nest";
    case FOREST: return "forest";
    case CASTLE: return "castle";
    case BEACH: return "beach";
    case MAGMINE: return "mine";
    case BAMBOO: return "bamboo";
    case TOWER: return "tower";
    case BOTTOM: return "bottom";
    case VOID: return "void";
    case RABBIT_FOREST: return "rabbit";
    default: engine::LogError("NotFound BackPict Object = ", area); return "ash";
  }
}

Background::Background()
    : air_(engine::Screen::Get().World, kAirDepth), rain_(engine::Screen::Get().World, kGroundDepth) {}

Background::Picture::Picture(std::string_view land) : Land(engine::Screen::Get().Backdrop, land) {}

void Background::Load(StageCategory newCategory, std::string_view own) {
  constexpr float kFade = 0.5f;
  const bool isSameArea = std::exchange(stageCategory_, newCategory) == newCategory;
  if (isSameArea && own == own_) return;
  own_ = own;
  const std::string_view land = LandOf(newCategory, own);
  paper::Kit::Get().Enter(land);
  air_.Enter(land);
  rain_.Enter(land);
  engine::Instance<Picture>& before = Now();
  now_ = 1 - now_;
  paper::Backdrop& picture = Now().Make(land).Land;
  if (isSameArea) {
    picture.Place(before->Land.Place());                         // a drift on its way ends there
    before->Land.Parent(engine::Screen::Get().Backdrop);         // hung there anew, it is drawn in front of the new one
    before->Alpha.Start({.From = 1, .To = 0, .Length = kFade});  // then it is not drawn; the next land removes it
  } else {
    picture.Y(kOutOfSight);
    before.Remove();
  }
}

void Background::Center() { Slide(0, 0, 0, kFieldOut); }
void Background::ScrollFieldOut(float seconds) { Slide(seconds, 0, kOutOfSight, kFieldOut); }
void Background::ScrollFieldIn(float seconds) { Slide(seconds, kOutOfSight, 0, kFieldIn); }

void Background::Slide(float seconds, float from, float to, const engine::Curve& curve) {
  Now()->Y.Start({.From = from, .To = to, .Length = seconds, .Along = &curve, .Whole = true});
}

void Background::Drift(float seconds, float distance) {
  if (!Now()) return;  // in the small world of a test
  const float x = Now()->Land.X();
  Now()->X.Start({.From = x, .To = std::clamp(x + distance, -kMaxDrift, kMaxDrift), .Length = seconds});
}

}  // namespace game::world
