#include "boss_magmine_magma.h"

namespace GameSystem::UI {

void BossMagMineMagma::SetVisualize() {}
void BossMagMineMagma::SetUnvisible() {}
void BossMagMineMagma::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
