#pragma once

#include "engine/component.h"
#include "engine/event.h"
#include "game/core/bullet.h"

namespace game::player {

/// The way of something that the player has batted away: a shot, or a thing that was lying at his feet.
struct Flight {
  game::ShootEffect ShootEffect{};
  ItemName Item{};
  float Seconds = 0;
  int TargetX = -1;  ///< -1: it hits nobody and falls
  int TargetY = -1;
};

/// Sends back what flies into the player's swing, at the enemy who is nearest to the cell that it came from.
class Reflection : public engine::Component {
 public:
  engine::Event<const Flight&> OnFly;
  engine::Event<> OnLanding;

  explicit Reflection(PlayerParts& player) : player_(player) {}

  bool ReflectEnemyBullet(const Bullet& bullet);
  void BatItem(ItemName item, int damage);  ///< at an enemy up to three columns ahead
  void Drop();                              ///< what flies hits nobody any more

 private:
  bool HasEnemy(int x, int y) const;
  int FindTargetX(int triggerX, int y) const;
  void Shoot(const Flight& flight, int damage);
  void Hit();

  PlayerParts& player_;
  Bullet bullet_;
  bool isFlying_ = false;
  int targetX_ = -1;
  int targetY_ = -1;
};

}  // namespace game::player
