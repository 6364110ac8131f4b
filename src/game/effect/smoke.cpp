#include "smoke.h"

#include "engine/random.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void BreakSmokeList::Animation(float invokeTime, float viewX, float viewY) {
  smokes_.Next(viewX, viewY).Play("BURST", 1, invokeTime);
}

void BreakSmokeList::Animation_SmallSmoke(float viewX, float viewY) {
  constexpr const char* kPuffs[] = {"A", "B", "C", "D", "E"};
  smokes_.Next(viewX, viewY).Play(kPuffs[engine::Random(5)]);
}

}  // namespace GameSystem::World2D::PhantomObject::Effect
