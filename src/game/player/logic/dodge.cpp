#include "dodge.h"

#include <algorithm>

#include "game/names/players_ability.h"

namespace game::player {

namespace {

constexpr float kRestTime = 7;                              // seconds
constexpr float kInVain = 0.65f;                            // seconds, in which the ring over the enemy closes
constexpr float kWindowShare[] = {1, 0.75f, 0.45f, 0.25f};  // by the number of recent dodges

}  // namespace

Dodge::Dodge() {
  success_.OnEnd.To<&Dodge::AfterSuccess>(*this);
  rest_.OnEnd.To<&Dodge::OnRested>(*this);
}

void Dodge::Start(float dodgeTime, float dashTime, float landingTime) {
  if (dodgeTime <= 0 || IsDodging()) return;
  window_.Start(WindowOf(dodgeTime, dashTime));
  step_.Start(dashTime + landingTime);
  inVain_.Start(kInVain);
}

float Dodge::WindowOf(float dodgeTime, float dashTime) const {
  return std::min(dodgeTime, dashTime) * kWindowShare[recentDodges_];
}

/// For each blow that he dodges in one step: a few at once make his next windows as short as a few steps would.
void Dodge::Succeed() {
  inVain_.Stop();
  success_.Start(step_.TimeLeft());
  recentDodges_ = std::min(recentDodges_ + 1, 3);
  rest_.Start(kRestTime);
  OnSuccess();
}

void Dodge::EndStep() {
  if (!HasSucceeded()) return;
  success_.Stop();
  OnSuccessEnd();
}

void Dodge::CounterAbility(PlayersAbility ability) {
  counterAbility_ = ability;
  success_.Stop();  // before the step ends: his answer costs him the rest of his cover
  OnCounterAbilityChange();
  OnSuccessEnd();
}

void Dodge::ForgetCounterAbility() {
  if (counterAbility_ == PlayersAbility::NONE) return;
  counterAbility_ = PlayersAbility::NONE;
  OnCounterAbilityChange();
}

}  // namespace game::player
