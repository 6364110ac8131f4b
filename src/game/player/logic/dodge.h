#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::player {

/// The dodge that is in every step back: a short window at its start. A hit that meets it opens the rest of the step
/// for an answer. Who dodges again and again has less and less of a window.
class Dodge {
 public:
  engine::Event<> OnCounterAbilityChange;
  engine::Event<> OnSuccess;
  engine::Event<> OnSuccessEnd;

  Dodge();

  void Start(float dodgeTime, float dashTime, float landingTime);
  float WindowOf(float dodgeTime, float dashTime) const;  ///< of a step back that begins now
  void Succeed();
  void CounterAbility(PlayersAbility ability);
  void ForgetCounterAbility();

  bool IsDodging() const { return window_.Enabled() || HasSucceeded(); }
  bool HasSucceeded() const { return success_.Enabled(); }
  bool HasSteppedInVain() const { return answer_.Enabled(); }  ///< just before, and no blow has met it
  PlayersAbility CounterAbility() const { return counterAbility_; }

 private:
  void AfterSuccess() { OnSuccessEnd(); }
  void OnCooled() { overHeat_ = 0; }

  engine::CountTimer window_;
  engine::CountTimer move_;
  engine::CountTimer success_;
  engine::CountTimer answer_;
  engine::CountTimer overHeatTimer_;
  int overHeat_ = 0;  // dodges shortly after one another
  PlayersAbility counterAbility_{};
};

}  // namespace game::player
