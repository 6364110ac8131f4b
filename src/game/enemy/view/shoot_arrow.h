#pragma once

#include <array>

#include "game/core/bullet.h"
#include "game/core/shots_in_flight.h"
#include "game/effect/projectile.h"

namespace game::enemy::view {

class DrawnPlace;

/// What an enemy shoots and what it brings down, as it flies. Where it lands is decided by the rules.
class ShootArrow : public ShotsInFlight {
 public:
  ShootArrow(const EnemyLogic& logic, const DrawnPlace& tween);

  bool Play(const Bullet& bullet);

  int FindIndex(ShootEffect effect, float viewX, float viewY) const override;
  bool Hide(ShootEffect effect, int index) override;
  void HideAll();

 private:
  using Target = decltype(Bullet::Target);
  struct Kind {
    ShootEffect Effect;
    effect::ProjectilePool Pool;
  };
  Kind* Find(ShootEffect effect);
  std::vector<Target> FiredWith(const Bullet& bullet) const;

  bool Shoot(Kind& kind, const effect::Leg& way);
  bool Straight(Kind& kind, const std::vector<Target>& shots);
  bool Fall(Kind& kind, const Target& shot);
  bool Arc(Kind& kind, const Target& shot);
  bool Drop(Kind& kind, const Target& shot, float busy);

  const EnemyLogic& logic_;
  const DrawnPlace& tween_;
  const engine::Curve lob_;
  std::array<Kind, 8> kinds_;
};

}  // namespace game::enemy::view
