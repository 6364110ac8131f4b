#pragma once

#include "engine/component.h"
#include "engine/event.h"
#include "game/core/bullet.h"

namespace game::player {

/// Something that he has batted away, on its way.
struct Flight {
  game::ShootEffect ShootEffect{};
  ItemName Item{};  ///< when it was lying at his feet
  float Seconds = 0;
  int TargetX = -1;  ///< -1: it only peels off
  int TargetY = -1;
};

/// Sends back what flies into the player's swing, at the enemy who is nearest to where it came from.
class Reflection : public engine::Component {
 public:
  engine::Event<const Flight&> OnFly;
  engine::Event<> OnLanding;

  explicit Reflection(PlayerParts& root) : root_(root) {}

  bool ReflectEnemyBullet(const Bullet& bullet);
  void SwingItemShoot(ItemName item, int damage);

 private:
  bool FindEnemy(int x, int y) const;
  int FindTargetX(int triggerX, int y) const;
  void Shoot(const Flight& flight, int damage);
  void Hit();

  PlayerParts& root_;
  Bullet bullet_;
  bool shot_ = false;
  int targetX_ = -1;
  int targetY_ = -1;
};

}  // namespace game::player
