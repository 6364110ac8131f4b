#include "skillet.h"

#include "engine/curve.h"
#include "game/stage/logic/skillet.h"

namespace game::stage::view {

namespace {

constexpr float kShakeTime = 0.12f;
constexpr float kCookingShakeTime = 0.5f;
constexpr int kCookingShakes = 8;
constexpr float kBeside = 16;  // the cook, who would stand in the fire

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
  shake_.Start({});
  place_.Place({location.ViewX() + kBeside, location.ViewY()});
  fire_.Play(location.Exists() ? "MOTION" : "");
  Shut(false, location.Exists() ? "OPENED" : "");
}

void Skillet::FollowContent(const StageLogic& logic) {
  const bool fill = logic.Things.Skillet.IsFilled();
  if (!body_.IsPlaying()) return;
  if (fill == shut_) return Shake();
  Shut(fill, fill ? "CLOSE_ANIME" : "OPEN_ANIME");
}

void Skillet::StartCooking() {
  Shut(true, "CLOSED");
  shake_.Start({.From = 0, .To = 1, .Length = kCookingShakes * kCookingShakeTime, .Along = &kCooking});
}

void Skillet::EndCooking() {
  shake_.Start({});
  Shut(false, "OPEN_ANIME");
}

void Skillet::CancelCooking() {
  Shut(true, "CLOSED");
  Shake();
}

void Skillet::Shut(bool shut, std::string_view state) {
  shut_ = shut;
  body_.Play(state);
}

void Skillet::Shake() { shake_.Start({.From = 0, .To = 1, .Length = kShakeTime, .Along = &kShake}); }

}  // namespace game::stage::view
