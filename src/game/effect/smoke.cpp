#include "smoke.h"

#include "engine/random.h"

namespace game::effect {

void BreakSmoke::PlaySmall(float x, float y) {
  constexpr const char* kPuffs[] = {"A", "B", "C", "D", "E"};
  smokes_.Next(x, y).Play(kPuffs[engine::Random(5)]);
}

void SleepBubble::Play(float x, float y) {
  if (paper::Effect* const bubble = bubbles_.Free(x, y)) bubble->Play("Play");  // spelt like this in effects.txt
}

void PoisonBubble::Play(float x, float y) {
  if (paper::Effect* const bubble = bubbles_.Free(x + engine::Random(-8.f, 8.f), y)) bubble->Play("MOTION");
}

}  // namespace game::effect
