#pragma once

#include "engine/count_timer.h"
#include "engine/event.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Dodge {

/// The dodge that is in every step back: a short window at its start. A hit that meets it opens the rest of the step
/// for an answer. Who dodges again and again has less and less of a window.
class Dodge {
 public:
  engine::Event<> OnUpdateCounterAbility;
  engine::Event<> OnSuccessTimerStart;
  engine::Event<> OnSuccessTimerEnd;

  Dodge();

  void SetDodge(float dodgeTimeLength, float moveFirstHarfTimeLength, float moveLaterHarfTimeLength);
  float ToWindow(float dodgeTimeLength, float moveFirstHarfTimeLength) const;  ///< of a step back that begins now
  void SetCall_WhenSuccessDodge();
  void SetCounterAbility(ENUM::PlayersAbility ability);
  void SetCounterAbilityRelease();

  bool IsDodge() const { return window_.Enabled() || IsSuccess(); }
  bool IsSuccess() const { return success_.Enabled(); }
  bool HasSteppedInVain() const { return answer_.Enabled(); }  ///< just before, and no blow has met it
  ENUM::PlayersAbility CounterAbilityName() const { return counterAbility_; }

 private:
  void Event_SuccessEnd() { OnSuccessTimerEnd(); }
  void Event_Cooled() { overHeat_ = 0; }

  engine::CountTimer window_;
  engine::CountTimer move_;
  engine::CountTimer success_;
  engine::CountTimer answer_;
  engine::CountTimer overHeatTimer_;
  int overHeat_ = 0;  // dodges shortly after one another
  ENUM::PlayersAbility counterAbility_{};
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Dodge
