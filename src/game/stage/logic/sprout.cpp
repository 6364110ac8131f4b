#include "sprout.h"

#include "game/effect/effect.h"
#include "game/phantom_object_root.h"
#include "game/sound/se.h"
#include "logic_root.h"

namespace GameSystem::World2D::Stage::Logic {

namespace {

constexpr int kAwakeWaitFrame = 24;
constexpr float kSmokeShiftY = -8;

}  // namespace

void Sprout(LogicRoot& logic, const Seed& seed) {
  PhantomObject::Effect::Effect::Get().Smoke.BreakSmoke.Play(STATIC::ToViewX(seed.X),
                                                             STATIC::ToViewY(seed.Y) + kSmokeShiftY);
  SoundSystem::SE::Get().Play(SoundSystem::EnumSE::SE039_ENEMY_DEAD_SMOKE_BOSS);
  const bool summoned = logic.Phantom.Enemy.Summon(seed.EnemyName, seed.X, seed.Y, 1, kAwakeWaitFrame, seed.RespawnID,
                                                   seed.RespawnID == 0, seed.InheritEnchants);
  if (summoned) logic.StageObject.Trap.Trigger(seed.X, seed.Y, false);
  logic.OnRespawnEnemy();
}

}  // namespace GameSystem::World2D::Stage::Logic
