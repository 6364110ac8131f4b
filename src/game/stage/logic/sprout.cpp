#include "sprout.h"

#include "game/actor_root.h"
#include "game/effect/effects.h"
#include "game/enemy/enemy_list.h"
#include "game/sound/se.h"
#include "game/stage/logic/trap/trap.h"
#include "stage_object.h"

namespace game::stage {

void Sprout(StageLogic& logic, const Seed& seed) {
  constexpr int kAwakeWaitFrames = 24;
  constexpr float kSmokeShiftY = -8;
  effect::Effects::Get().Smoke.BreakSmoke.Play(ToViewX(seed.X), ToViewY(seed.Y) + kSmokeShiftY);
  sound::SE::Get().Play(EnumSE::SE039_ENEMY_DEAD_SMOKE_BOSS);
  const bool summoned = logic.Actors.Enemies.Summon(seed.EnemyName, seed.X, seed.Y, seed.Health, kAwakeWaitFrames,
                                                    seed.RespawnID, seed.RespawnID == 0, seed.Inherited);
  // On a stage full of enemies it does not come up. It stands there at a later visit, unless it has withered by then.
  if (!summoned) return;
  logic.Things.Trap.Trigger(seed.X, seed.Y);
  logic.OnRespawnEnemy();
}

}  // namespace game::stage
