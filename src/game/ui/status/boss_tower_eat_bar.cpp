#include "boss_tower_eat_bar.h"

namespace GameSystem::UI {

void BossTowerEatBar::SetVisualize(int) {}
void BossTowerEatBar::SetUpdate(int) {}
void BossTowerEatBar::SetUnvisible() {}
void BossTowerEatBar::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
