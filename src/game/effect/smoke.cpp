#include "smoke.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void BreakSmokeList::Animation(float, float) {}
void BreakSmokeList::Animation(float, float, float) {}
void BreakSmokeList::Animation_SmallSmoke(float, float) {}
void LandingSmokeList::ToLeft(float, float, float) {}
void LandingSmokeList::ToRight(float, float, float) {}
void LandingSmokeList::ToBoth(float, float, float) {}
void UsagiSmoke::Animation(float, float) {}
void UsagiSmoke::Unvisible() {}

}  // namespace GameSystem::World2D::PhantomObject::Effect
