#include "hit_marks.h"

#include "engine/random.h"
#include "game/names/hit_effect.h"

namespace game::effect {

void HitMark::Play(OnDamageEffect effectName, float viewX, float viewY) {
  using enum OnDamageEffect;
  constexpr float kHour = 30;  // the cuts lie round the clock
  if (effectName >= SLASH_01 && effectName <= SLASH_12) {
    paper::Effect& slash = slashes_.Next(viewX, viewY + 8);
    const int hour = static_cast<int>(effectName) - static_cast<int>(SLASH_01) + 1;
    slash.Rotation(270 + kHour * static_cast<float>(hour));
    slash.Play("MOTION");
  } else if (effectName == SMASH_NORMAL || effectName == SMASH_SLOW) {
    smashes_.Next(viewX, viewY + 10).Play("MOTION", effectName == SMASH_SLOW ? 0.5f : 1);
  }
}

void FlashLightList::Play(float x, float y, bool /*isPlayer*/, bool isEnemy) {
  paper::Effect& flash = flashes_.Next(x, y);
  flash.Scale({isEnemy ? -1.f : 1.f, 1});
  flash.Play("Motion");
}

void GuardCircleList::Play(float x, float y, float shiftX, float shiftY, float speed, bool flip) {
  paper::Effect& circle = circles_.Next(x + shiftX, y + shiftY);
  circle.Scale({flip ? -1.f : 1.f, 1});
  circle.Play("PLAY", speed);
}

void ParryLight::Play(float viewX, float viewY) {
  const int x = engine::Nearest(viewX + engine::Random(-2.f, 5.f)),
            y = engine::Nearest(viewY + engine::Random(-2.f, 2.f));
  paper::Effect* const spark = sparks_.Free(static_cast<float>(x), static_cast<float>(y), 1);
  if (!spark) return;
  spark->Play(count_ % 2 ? "T" : "X");
  count_ = (count_ + 1) % 99;
}

void BlackFlareList::Play(float viewX, float viewY) { flares_.Next(viewX, viewY + 9).Play("MOTION"); }

}  // namespace game::effect
