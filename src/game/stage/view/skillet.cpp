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
  Play(location.Exists() ? "OPENED" : "", false);
}

void Skillet::FollowContent(const StageLogic& logic) {
  const bool isFilled = logic.Things.Skillet.IsFilled();
  if (isFilled == isShut_) return Shake();  // the lid stays as it is
  Play(isFilled ? "CLOSE_ANIME" : "OPEN_ANIME", isFilled);
}

void Skillet::StartCooking() {
  Play("CLOSED", true);
  shake_.Start({.From = 0, .To = 1, .Length = kCookingShakes * 0.5f, .Along = &kCooking});  // longer than any meal
}

void Skillet::EndCooking() {
  shake_.Start({});
  Play("OPEN_ANIME", false);
}

void Skillet::CancelCooking() {
  Play("CLOSED", true);
  Shake();
}

void Skillet::Play(std::string_view state, bool isShut) {
  isShut_ = isShut;
  body_.Play(state);
}

void Skillet::Shake() { shake_.Start({.From = 0, .To = 1, .Length = 0.12f, .Along = &kShake}); }

}  // namespace game::stage::view
