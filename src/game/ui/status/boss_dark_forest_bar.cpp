#include "boss_dark_forest_bar.h"

namespace GameSystem::UI {

void BossDarkForestBar::CreateAndUnvisible() {}
void BossDarkForestBar::Arrow(int, int) {}
void BossDarkForestBar::DarkBlade(int, int) {}
void BossDarkForestBar::SilverBlade(int, int) {}
void BossDarkForestBar::Catana(int, int) {}
void BossDarkForestBar::SetUnvisible() {}
void BossDarkForestBar::SetUnvisible(float) {}
void BossDarkForestBar::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
