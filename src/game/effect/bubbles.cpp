#include "bubbles.h"

namespace GameSystem::World2D::PhantomObject::Effect {

bool SleepBubble::Animation(float, float) { return false; }
void SleepBubble::SetUnvisibleAll() {}
void SleepBubble::SetSync_UpdateStage() {}
void PoisonBubble::Animation(float, float) {}
void PoisonBubble::SetSync_UpdateStage() {}

}  // namespace GameSystem::World2D::PhantomObject::Effect
