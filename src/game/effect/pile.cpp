#include "pile.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void Pile::SetVisualize(float, float, float) {}
void Pile::SetUnvisible() {}
void Pile::SetDestroy() {}
void BindTrapBite::SetVisualize() {}
void BindTrapBite::SetUnvisible() {}
void BindTrapBite::SetDestroy() {}

}  // namespace GameSystem::World2D::PhantomObject::Effect
