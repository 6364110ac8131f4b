#pragma once

#include <span>
#include <vector>

#include "game/core/bullet.h"
#include "game/effect/projectile.h"

namespace game::player::view {

using Target = decltype(Bullet::Target);

/// From where a shot is fired: the player's cell, and where he is drawn.
struct Shooter {
  int X = 0, Y = 0;
  engine::Point View;
};

/// The ways that the player's projectiles fly, along the curves that effects.txt gives to each kind. `shots` tell
/// where every shot of the attack goes, and when it lands.
class Flight {
 public:
  explicit Flight(std::string_view effect);

  using Legs = std::vector<effect::Leg>;

  Legs Straight(const Shooter& from, std::span<const Target> shots) const;
  /// `beforeCell` and `pastCell`: where it comes down, seen from the middle of the cell; `noseEnd`: at which angle.
  Legs Arc(const Shooter& from, std::span<const Target> shots, float beforeCell, float pastCell, float noseEnd) const;
  Legs Fall(const Shooter& from, std::span<const Target> shots) const;
  Legs Storm(const Shooter& from, std::span<const Target> shots) const;
  Legs Float(const Shooter& from, std::span<const Target> shots) const;

 private:
  engine::Curve riseUp_, riseDown_, fall_, x_, y_;
};

}  // namespace game::player::view
