#include "boss_ash_drift_chain.h"

namespace GameSystem::UI {

void BossAshDriftChain::SetVisualize(int) {}
void BossAshDriftChain::SetUnvisible() {}
void BossAshDriftChain::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
