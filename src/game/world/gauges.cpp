#include "gauges.h"

namespace GameSystem::World2D::PhantomObject::ComponentView {

void DebuffBar::SetPoison_UpdateStore(float, float, int) {}
void DebuffBar::SetSleep_UpdateStore(float, float, int) {}
void DebuffBar::SetBind_UpdateStore(float, float, int) {}
void DebuffBar::SetStun_UpdateStore(float, float, int) {}
void DebuffBar::SetPoison_OnsetTime(float, int) {}
void DebuffBar::SetSleep_OnsetTime(float, int) {}
void DebuffBar::SetBind_OnsetTime(float, int) {}
void DebuffBar::SetStun_OnsetTime(float, int) {}
void DebuffBar::SetUnvisible() {}
void ChargeBarManager::SetAnimation(int, bool, int, int, std::span<const int>) {}
void ChargeBarManager::SetAnimation(float) {}
void ChargeBarManager::SetEnemyAnimation(float, int, int) {}
void ChargeBarManager::SetDelayAnimation(float) {}
void ChargeBarManager::SetUnvisible(bool) {}
void ActivateCursolManager::SetAnimation() {}

}  // namespace GameSystem::World2D::PhantomObject::ComponentView
