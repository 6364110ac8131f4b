#include "bubbles.h"

#include "engine/random.h"

namespace GameSystem::World2D::PhantomObject::Effect {

bool SleepBubble::Animation(float viewX, float viewY) {
  paper::Effect* const bubble = bubbles_.Free(viewX, viewY, 2.44f);
  if (bubble) bubble->Play("Play");
  return bubble;
}

void PoisonBubble::Animation(float viewX, float viewY) {
  paper::Effect* const bubble = bubbles_.Free(viewX + engine::Random(-8.f, 8.f), viewY, 1.24f);
  if (bubble) bubble->Play("MOTION");
}

}  // namespace GameSystem::World2D::PhantomObject::Effect
