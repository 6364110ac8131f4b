#include "absorb_line.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void AbsorbLineManager::SetAnimation(float, float, float, float) {}

}  // namespace GameSystem::World2D::PhantomObject::Effect
