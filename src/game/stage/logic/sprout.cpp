#include "sprout.h"

#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/names/enum_se.h"
#include "game/phantom_object_root.h"
#include "game/sound/se.h"
#include "game/stage/logic/trap/trap.h"
#include "logic_root.h"
#include "stage_object.h"

namespace game::stage {

namespace {

constexpr int kAwakeWaitFrame = 24;
constexpr float kSmokeShiftY = -8;

}  // namespace

void Sprout(LogicRoot& logic, const Seed& seed) {
  effect::Effect::Get().Smoke.BreakSmoke.Play(ToViewX(seed.X), ToViewY(seed.Y) + kSmokeShiftY);
  sound::SE::Get().Play(EnumSE::SE039_ENEMY_DEAD_SMOKE_BOSS);
  const bool summoned = logic.Phantom.Enemy.Summon(seed.EnemyName, seed.X, seed.Y, seed.Health, kAwakeWaitFrame,
                                                   seed.RespawnID, seed.RespawnID == 0, seed.InheritEnchants);
  if (summoned) logic.StageObject.Trap.Trigger(seed.X, seed.Y, false);
  logic.OnRespawnEnemy();
}

}  // namespace game::stage
