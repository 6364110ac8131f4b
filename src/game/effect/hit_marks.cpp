#include "hit_marks.h"

#include <cmath>

#include "engine/random.h"
#include "game/names/hit_effect.h"

namespace game::effect {

void HitMark::Play(OnDamageEffect mark, float x, float y) {
  using enum OnDamageEffect;
  constexpr float kFirst = 300, kApart = 30;  // degrees: of the twelve cuts, the third goes right, the sixth up
  if (mark >= SLASH_01 && mark <= SLASH_12) {
    paper::Effect& slash = slashes_.Next(x, y);
    const int cut = static_cast<int>(mark) - static_cast<int>(SLASH_01);
    slash.Rotation(kFirst + kApart * static_cast<float>(cut));
    slash.Play("MOTION");
  } else if (mark == SMASH_NORMAL || mark == SMASH_SLOW) {
    smashes_.Next(x, y).Play("MOTION", mark == SMASH_SLOW ? 0.5f : 1);
  }
}

void FlashLight::Play(float x, float y, bool toTheLeft) {
  paper::Effect& flash = flashes_.Next(x, y);
  flash.Scale({toTheLeft ? -1.f : 1.f, 1});
  flash.Play("Motion");  // spelt like this in effects.txt
}

void GuardCircle::Play(float x, float y, bool isFoe) {
  const float ahead = isFoe ? -1.f : 1.f;
  paper::Effect& circle = circles_.Next(x + 4 * ahead, y);
  circle.Scale({ahead, 1});
  circle.Play("PLAY");
}

void ParryLight::Play(float x, float y) {
  const float nearX = std::nearbyint(x + engine::Random(-2.f, 5.f));  // rather to the right, away from the hero
  const float nearY = std::nearbyint(y + engine::Random(-2.f, 2.f));
  paper::Effect* const spark = sparks_.Free(nearX, nearY, 1);
  if (!spark) return;  // eight in a second are enough
  spark->Play(isUpright_ ? "T" : "X");
  isUpright_ = !isUpright_;
}

}  // namespace game::effect
