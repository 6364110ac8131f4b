#include "black_sheet.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void BlackSheet::Animation(float, int, float, float, float, float, float) {}
void BlackSheet::Unvisible(int) {}

}  // namespace GameSystem::World2D::PhantomObject::Effect
