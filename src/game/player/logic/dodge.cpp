#include "dodge.h"

#include "game/names/players_ability.h"

#include <algorithm>

namespace game::player {

namespace {

constexpr float kOverHeatTime = 7;
constexpr float kAnswer = 0.65f;                            // as long as the ring over a foe closes
constexpr float kWindowShare[] = {1, 0.75f, 0.45f, 0.25f};  // by the dodges before

}  // namespace

Dodge::Dodge() {
  success_.OnEnd.To<&Dodge::AfterSuccess>(*this);
  overHeatTimer_.OnEnd.To<&Dodge::OnCooled>(*this);
}

void Dodge::Start(float dodgeTime, float dashTime, float landingTime) {
  if (dodgeTime <= 0 || IsDodging()) return;
  window_.Start(WindowOf(dodgeTime, dashTime));
  move_.Start(dashTime + landingTime);
  answer_.Start(kAnswer);
}

float Dodge::WindowOf(float dodgeTime, float dashTime) const {
  return std::min(dodgeTime, dashTime) * kWindowShare[overHeat_];
}

void Dodge::Succeed() {
  answer_.Stop();
  success_.Start(move_.TimeLeft());
  overHeat_ = std::min(overHeat_ + 1, 3);
  overHeatTimer_.Start(kOverHeatTime);
  OnSuccess();
}

void Dodge::CounterAbility(PlayersAbility ability) {
  if (!HasSucceeded() || counterAbility_ != PlayersAbility::NONE) return;
  counterAbility_ = ability;
  success_.Stop();
  OnCounterAbilityChange();
  OnSuccessEnd();
}

void Dodge::ForgetCounterAbility() {
  if (counterAbility_ == PlayersAbility::NONE) return;
  counterAbility_ = PlayersAbility::NONE;
  OnCounterAbilityChange();
}

}  // namespace game::player
