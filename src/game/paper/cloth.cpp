#include "cloth.h"

#include <algorithm>
#include <cmath>

namespace paper {

using engine::Point;

namespace {

struct Kind {
  Joint Of;
  Point Rest;    // where it points when nothing moves it
  float Light;   // how easily wind and weight turn it
  float Length;  // 0 for what is bound to the body: that has no weight and turns only a little
};
constexpr std::array<Kind, 5> kKinds{{{Joint::tail, {-1, -0.1f}, 1, 8},
                                      {Joint::tip, {-1, -0.1f}, 1.3f, 10},
                                      {Joint::back, {-0.35f, -0.94f}, 0.5f, 20},
                                      {Joint::skirt, {0, -1}, 0.12f, 0},
                                      {Joint::sway, {-0.6f, 0.8f}, 0.08f, 0}}};
constexpr float kMostOfBound = 14;                                           // degrees: so far it turns
constexpr float kBreeze = 900, kWeight = 2200, kStiff = 110, kFriction = 7;  // tried until the cloth looked right
constexpr float kDrag = 70;  // the wind that comes from moving by a unit a second

}  // namespace

void Cloth::Settle(Point neck) {
  pendulums_ = {};
  constexpr int kSteps = 90;  // in which it comes to rest
  for (int i = 0; i < kSteps; ++i) Swing(neck, {});
}

void Cloth::Swing(Point neck, Point speed) {
  for (std::size_t i = 0; i < kKinds.size(); ++i) {
    const auto& [joint, rest, light, length] = kKinds[i];
    auto& [angle, turning] = pendulums_[i];
    const Point way = engine::Matrix::At({}, -angle) * rest;
    const float wind = -kBreeze - kDrag * speed.x;
    const float weight = length > 0 ? kWeight + 0.4f * wind : 0;  // strong wind lifts it
    const float fall = weight + kDrag * speed.y;
    turning += (light * (fall * way.x + wind * way.y) - kStiff * angle - kFriction * turning) * kStep;
    angle += turning * kStep;
    const float room = length > 0 ? (neck.y - 2) / length : 1;  // it hangs 2 below the neck
    if (room < 1) {                                             // it may lie on the ground
      const float lowest = engine::AngleOf(rest * -1) - std::asin(std::max(room, -1.f)) / engine::kRadians;
      if (angle < lowest) turning = 0;
      angle = std::max(angle, lowest);
    }
    if (length == 0 && std::abs(angle) > kMostOfBound) {
      angle = std::copysign(kMostOfBound, angle);
      turning = 0;
    }
  }
}

/// What hangs freely keeps its direction while the body leans and rolls.
void Cloth::Hang(Pose& pose) const {
  const float body = pose[Joint::roll].x + pose[Joint::torso].x;
  for (std::size_t i = 0; i < kKinds.size(); ++i) {
    float angle = pendulums_[i].Angle;
    if (kKinds[i].Of == Joint::tip) {
      angle -= pendulums_[0].Angle;  // it hangs on the tail
    } else if (kKinds[i].Length > 0) {
      angle -= body;
    }
    pose[kKinds[i].Of] = {angle, 0};
  }
}

}  // namespace paper
