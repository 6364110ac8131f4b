#include "cloth.h"

#include <cmath>

namespace paper {

using engine::Point;

namespace {

struct Kind {
  Joint Of;
  Point Rest;    // where it points
  float Light;   // how easily the air takes it
  float Length;  // 0: bound to the body, it feels no weight and turns a little
};
constexpr std::array<Kind, 5> kKinds{{{Joint::tail, {-1, -0.1f}, 1, 8},
                                      {Joint::tip, {-1, -0.1f}, 1.3f, 10},
                                      {Joint::back, {-0.35f, -0.94f}, 0.5f, 20},
                                      {Joint::skirt, {0, -1}, 0.12f, 0},
                                      {Joint::sway, {-0.6f, 0.8f}, 0.08f, 0}}};
constexpr float kBound = 14;  // degrees

}  // namespace

void Cloth::Settle(Point neck) {
  pendulums_ = {};
  for (int i = 0; i < 90; ++i) Swing(neck, {});
}

void Cloth::Swing(Point neck, Point speed) {
  for (std::size_t i = 0; i < kKinds.size(); ++i) {
    const auto& [joint, rest, light, length] = kKinds[i];
    auto& [angle, turning] = pendulums_[i];
    const Point way = engine::Matrix::At({}, -angle) * rest;
    const float wind = -900 - 70 * speed.x;
    const float fall = (length > 0 ? 2200 + 0.4f * wind : 0) + 70 * speed.y;
    turning += (light * (fall * way.x + wind * way.y) - 110 * angle - 7 * turning) * kStep;
    angle += turning * kStep;
    if (length > 0 && neck.y - 2 + length * way.y < 0) {  // it lies on the ground
      angle += 4;
      turning = 0;
    }
    if (length == 0 && std::abs(angle) > kBound) {
      angle = std::copysign(kBound, angle);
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
      angle -= pendulums_[0].Angle;
    } else if (kKinds[i].Length > 0) {
      angle -= body;
    }
    pose[kKinds[i].Of] = {angle, 0};
  }
}

}  // namespace paper
