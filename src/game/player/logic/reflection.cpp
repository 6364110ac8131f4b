#include "reflection.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/classify.h"
#include "game/enemy/enemy_list.h"
#include "game/names/combat.h"
#include "game/names/enum_se.h"
#include "game/names/hit_effect.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "grid.h"
#include "hp.h"
#include "player_parts.h"
#include "weapon_modes.h"

namespace game::player {

namespace {

constexpr float kTimePerCell = 0.24f;  // seconds
constexpr float kTimePerItemCell = 0.16f;
constexpr float kHarder = 2.5f;  // than it would have hit the player

bool IsRock(Trap trap) { return trap == Trap::ROLLING_ROCK_LEFT || trap == Trap::ROLLING_ROCK_RIGHT; }

bool IsRanged(const Bullet& bullet) {
  if (IsArrow(bullet.Effect.ShootEffect)) return true;
  switch (bullet.Effect.ShootEffect) {
    case ShootEffect::MAGRO_METEO:
    case ShootEffect::MAGMA_BALL:
    case ShootEffect::COCONUTS_BOMB:
    case ShootEffect::ROCK_BALL:
    case ShootEffect::BIG_ROCK_METEO:
    case ShootEffect::BIG_MAGRO_METEO: return true;
    default: return false;
  }
}

}  // namespace

bool Reflection::HasEnemy(int x, int y) const { return player_.Enemies.IndexAt(x, y) >= 0; }

int Reflection::FindTargetX(int triggerX, int y) const {
  for (const int distance : {0, 1, -1, 2, -2, 3, -3}) {
    if (HasEnemy(triggerX + distance, y)) return triggerX + distance;
  }
  return -1;
}

bool Reflection::ReflectEnemyBullet(const Bullet& bullet) {
  if (!player_.SwingReflection.IsActive() || bullet.Damage.IgnoreSwingReflection || !IsRanged(bullet)) return false;
  Flight flight{.ShootEffect = bullet.Effect.ShootEffect,
                .TargetX = FindTargetX(bullet.Target.TriggerX, bullet.Target.TriggerY),
                .TargetY = bullet.Target.TriggerY};
  if (IsRock(bullet.Owner.Trap)) {
    engine::LogInformation("RockRefrection");
    player_.Stage.Things.Trap.All[bullet.Owner.TrapIndex].Remove();
    player_.Stage.Ground.ReleaseAllKeepOut();  // whatever is shut opens, not only the way behind the rock
  }
  if (flight.TargetX < 0) {
    OnFly(flight);
    return true;
  }
  // An enemy behind the player is hit at once.
  flight.Seconds = std::max(static_cast<float>(flight.TargetX - player_.Grid.X()) * kTimePerCell, 0.f);
  Shoot(flight, engine::Nearest(static_cast<float>(bullet.Damage.DamageValue) * kHarder));
  return true;
}

void Reflection::BatItem(ItemName item, int damage) {
  const Grid& grid = player_.Grid;
  Flight flight{.Item = item, .TargetX = grid.X() + 3, .TargetY = grid.Y()};
  for (const int row : {0, -1, 1, 2, 3}) {  // it flies up by one row at most, but falls by three
    for (const int distance : {1, 2, 3}) {
      if (!HasEnemy(grid.X() + distance, grid.Y() + row)) continue;
      flight.TargetX = grid.X() + distance;
      flight.TargetY = grid.Y() + row;
      flight.Seconds = static_cast<float>(distance) * kTimePerItemCell;
      return Shoot(flight, damage);
    }
  }
  flight.Seconds = 3 * kTimePerItemCell;
  Shoot(flight, damage);
}

/// Only one flies at a time. Another one that follows too soon gives its damage to the first.
void Reflection::Shoot(const Flight& flight, int damage) {
  bullet_ = {
      .Owner = {.SwingReflectionShoot = true,
                .SwingReflectionShootEffect = flight.ShootEffect,
                .SwingReflectionItem = flight.Item},
      .Damage = {.DamageValue = damage},
      .Effect = {.OnDamageEffect = OnDamageEffect::SMASH_NORMAL, .OnDamageSound = EnumSE::SE015_ONDAMAGE_CRITICAL},
      .OnHit = {.AttackElement = AttackElement::BLOW, .StunFrames = 60, .HitStopFrame = 4}};
  OnFly(flight);
  if (isFlying_) return;
  isFlying_ = true;
  targetX_ = flight.TargetX;
  targetY_ = flight.TargetY;
  After<&Reflection::Hit>(flight.Seconds);
}

void Reflection::Drop() {
  Cancel<&Reflection::Hit>();
  isFlying_ = false;
}

void Reflection::Hit() {
  isFlying_ = false;
  if (player_.HP.Current() <= 0 || !HasEnemy(targetX_, targetY_)) return;
  OnLanding();
  player_.Enemies.All[player_.Enemies.IndexAt(targetX_, targetY_)].Logic.TakeHit(bullet_);
}

}  // namespace game::player
