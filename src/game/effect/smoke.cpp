#include "smoke.h"

#include "engine/random.h"

namespace game::effect {

void BreakSmokeList::Play(float delay, float viewX, float viewY) { smokes_.Next(viewX, viewY).Play("BURST", 1, delay); }

void BreakSmokeList::PlaySmall(float viewX, float viewY) {
  constexpr const char* kPuffs[] = {"A", "B", "C", "D", "E"};
  smokes_.Next(viewX, viewY).Play(kPuffs[engine::Random(5)]);
}

bool SleepBubble::Play(float viewX, float viewY) {
  paper::Effect* const bubble = bubbles_.Free(viewX, viewY, 2.44f);
  if (bubble) bubble->Play("Play");
  return bubble;
}

void PoisonBubble::Play(float viewX, float viewY) {
  paper::Effect* const bubble = bubbles_.Free(viewX + engine::Random(-8.f, 8.f), viewY, 1.24f);
  if (bubble) bubble->Play("MOTION");
}

}  // namespace game::effect
