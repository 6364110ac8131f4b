#include "shoot_arrow.h"

namespace GameSystem::World2D::PhantomObject::Enemy::View {

bool ShootArrow::Animation(const ComponentLogic::Bullet&) { return false; }
int ShootArrow::FindMoldIndex(ENUM::ShootEffect, float, float) const { return -1; }
bool ShootArrow::Unvisible(ENUM::ShootEffect, int) { return false; }
void ShootArrow::UnvisibleAll() {}

void ShootMarker::SetSyncChargeStart() {}
void ShootMarker::SetSync_AttackStart() {}
void ShootMarker::SetSyncColor() {}
void ShootMarker::Unvisible() {}

void LandingMarker::SetSync_BulletTrigger(const ComponentLogic::Bullet&) {}
void LandingMarker::Unvisible() {}

void PinArrow::SetVisualize(float) {}
void PinArrow::SetUnvisible_Single(float) {}
void PinArrow::SetUnvisible_ALL(float) {}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::View
