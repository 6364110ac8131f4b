#pragma once

#include <array>

#include "game/core/bullet.h"
#include "game/core/shots_in_flight.h"
#include "game/effect/projectile.h"

namespace game::enemy::view {

class DrawnPlace;

/// Draws the flight of what an enemy shoots or lets fall. Whom it hits is decided by the rules, not here.
class ShootArrow : public ShotsInFlight {
 public:
  ShootArrow(const EnemyLogic& logic, const DrawnPlace& drawn);

  void Play(const Bullet& bullet);  ///< does nothing for a blow

  int FindIndex(ShootEffect effect, float viewX, float viewY) const override;
  bool Hide(ShootEffect effect, int index) override;
  void HideAll();

 private:
  using Target = decltype(Bullet::Target);
  struct Kind {  // all that look the same
    ShootEffect Effect;
    effect::ProjectilePool Pool;
  };
  Kind* Find(ShootEffect effect);
  std::vector<Target> FiredWith(const Bullet& bullet) const;

  void Shoot(Kind& kind, const effect::Leg& way);
  void Straight(Kind& kind, std::vector<Target> shots);
  void Fall(Kind& kind, const Target& shot);
  void Arc(Kind& kind, const Target& shot);
  void FallFromTree(Kind& kind, const Target& shot);
  void Drop(Kind& kind, const Target& shot, float busy);  ///< counts as flying for `busy` times its fall

  const EnemyLogic& logic_;
  const DrawnPlace& drawn_;
  const engine::Curve lob_;  // how the height of a shot changes on its way
  std::array<Kind, 9> kinds_;
};

}  // namespace game::enemy::view
