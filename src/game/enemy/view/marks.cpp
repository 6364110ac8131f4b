#include "marks.h"

namespace GameSystem::World2D::PhantomObject::Enemy::View {

void TargetMark::Animation_SyncCharge() {}
void TargetMark::Animation_SyncAttack() {}
void TargetMark::ManualAnimation(float, int, int, int, bool) {}
void TargetMark::Unvisible() {}
void TargetMark::SetSyncColor() {}

void Chance::SetVisualize(float, float, float) {}
void Chance::SetUnvisible() {}

void Caution::IsActive(bool) {}

void GuardValue::SetUpdateState(bool, int) {}
void GuardValue::SetUpdateValue(int) {}
void GuardValue::SetUnvisible() {}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::View
