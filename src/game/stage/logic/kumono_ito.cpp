#include "kumono_ito.h"

#include "engine/log.h"
#include "game/phantom_object_root.h"
#include "game/player/model/grid.h"
#include "game/player/model/player_parts.h"
#include "game/player/model/transport.h"
#include "logic_root.h"

namespace game::stage {

constexpr int kSteps = 12;

bool KumonoIto::IsOut() const { return steps_ == kSteps; }

void KumonoIto::FollowStage() {
  steps_ = 0;
  step_.Stop();
}

void KumonoIto::RiseToRope() {
  if (IsOut()) return;
  engine::LogInformation("RiseToRopeA");
  if (IsRopeAction()) return;
  if (!OnRope()) engine::LogInformation("RiseToRopeC");
  ++steps_;
  Step(true);
  if (!IsOut()) return;
  auto& player = logic_.Phantom.Player;
  player.Grid.Freeze.Start();
  player.Transport.Ending.BreakVoidSword = true;
}

void KumonoIto::DownToRope() {
  if (IsOut() || IsRopeAction() || !OnRope()) return;
  if (--steps_ == 0) return OnLand();
  Step(false);
}

void KumonoIto::Step(bool up) {
  step_.Start(kStepTime);
  OnStep(up);
}

}  // namespace game::stage
