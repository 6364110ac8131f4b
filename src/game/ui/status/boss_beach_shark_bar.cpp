#include "boss_beach_shark_bar.h"

namespace GameSystem::UI {

void BossBeachSharkBar::SetVisualize(float) {}
void BossBeachSharkBar::SetUnvisible() {}
void BossBeachSharkBar::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
