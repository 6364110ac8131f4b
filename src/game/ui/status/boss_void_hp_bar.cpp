#include "boss_void_hp_bar.h"

namespace GameSystem::UI {

void BossVoidHpBar::Display(float, int, int) {}
void BossVoidHpBar::SetUpdate(float, int, int) {}
void BossVoidHpBar::Hide() {}
float BossVoidHpBar::Fill() const { return {}; }
void BossVoidHpBar::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
