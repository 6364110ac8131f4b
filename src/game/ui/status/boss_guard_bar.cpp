#include "boss_guard_bar.h"

namespace GameSystem::UI {

void BossGuardBar::SetUpdateBar(float, float, float) {}
void BossGuardBar::SetUnvisible() {}
void BossGuardBar::SetDestroy() {}
bool BossGuardBar::IsVisualized() const { return {}; }

}  // namespace GameSystem::UI
