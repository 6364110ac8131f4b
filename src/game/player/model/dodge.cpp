#include "dodge.h"

#include "game/core/names.h"

#include <algorithm>

namespace GameSystem::World2D::PhantomObject::Player::Model::Dodge {

using ENUM::PlayersAbility;

namespace {

constexpr float kOverHeatTime = 7;
constexpr float kAnswer = 0.65f;                            // as long as the ring over a foe closes
constexpr float kWindowShare[] = {1, 0.75f, 0.45f, 0.25f};  // by the dodges before

}  // namespace

Dodge::Dodge() {
  success_.OnEnd.To<&Dodge::Event_SuccessEnd>(*this);
  overHeatTimer_.OnEnd.To<&Dodge::Event_Cooled>(*this);
}

void Dodge::SetDodge(float dodgeTimeLength, float moveFirstHarfTimeLength, float moveLaterHarfTimeLength) {
  if (dodgeTimeLength <= 0 || IsDodge()) return;
  window_.Start(ToWindow(dodgeTimeLength, moveFirstHarfTimeLength));
  move_.Start(moveFirstHarfTimeLength + moveLaterHarfTimeLength);
  answer_.Start(kAnswer);
}

float Dodge::ToWindow(float dodgeTimeLength, float moveFirstHarfTimeLength) const {
  return std::min(dodgeTimeLength, moveFirstHarfTimeLength) * kWindowShare[overHeat_];
}

void Dodge::SetCall_WhenSuccessDodge() {
  answer_.Stop();
  success_.Start(move_.Rest());
  overHeat_ = std::min(overHeat_ + 1, 3);
  overHeatTimer_.Start(kOverHeatTime);
  OnSuccessTimerStart();
}

void Dodge::SetCounterAbility(PlayersAbility ability) {
  if (!IsSuccess() || counterAbility_ != PlayersAbility::NONE) return;
  counterAbility_ = ability;
  success_.Stop();
  OnUpdateCounterAbility();
  OnSuccessTimerEnd();
}

void Dodge::SetCounterAbilityRelease() {
  if (counterAbility_ == PlayersAbility::NONE) return;
  counterAbility_ = PlayersAbility::NONE;
  OnUpdateCounterAbility();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Dodge
