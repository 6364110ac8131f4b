#include "skillet.h"

#include "engine/curve.h"
#include "game/stage/logic/skillet.h"

namespace game::stage::view {

namespace {

constexpr int kCookingShakes = 8;
constexpr float kBesidePlayer = 16;  // who would stand in the fire

/// To the right and to the left, so many times.
engine::Curve Shakes(int count) {
  engine::Curve curve;
  for (int i = 0; i < count; ++i) {
    const auto begin = static_cast<float>(i);
    curve.Add((begin + 0.25f) / static_cast<float>(count), 1);
    curve.Add((begin + 0.75f) / static_cast<float>(count), -1);
  }
  curve.Add(1, 0);
  return curve;
}

const engine::Curve kShake = Shakes(1);
const engine::Curve kCooking = Shakes(kCookingShakes);

}  // namespace

Skillet::Skillet(engine::Node& world)
    : place_(world, {}, kFrontObjectDepth), fire_(place_, "SkilletFire"), body_(place_, "SkilletBody") {}

void Skillet::FollowSkillet(const StageLogic& logic) {
  const ObjectLocation& location = logic.Things.Skillet.Location;
  shake_.Start({});  // back to the middle at once
  place_.Place({location.ViewX() + kBesidePlayer, location.ViewY()});
  fire_.Play(location.Exists() ? "MOTION" : "");
  body_.Play(location.Exists() ? "OPENED" : "");
  isShut_ = false;
}

void Skillet::FollowContent(const StageLogic& logic) {
  const bool isFilled = logic.Things.Skillet.IsFilled();
  if (isFilled == isShut_) return Shake();  // not the first thing that falls in, nor the last that is taken out
  isShut_ = isFilled;
  body_.Play(isFilled ? "CLOSE_ANIME" : "OPEN_ANIME");
}

void Skillet::StartCooking() {
  body_.Play("CLOSED");
  shake_.Start({.From = 0, .To = 1, .Length = kCookingShakes * 0.5f, .Along = &kCooking});  // longer than any meal
}

void Skillet::Shake() { shake_.Start({.From = 0, .To = 1, .Length = 0.12f, .Along = &kShake}); }

}  // namespace game::stage::view
