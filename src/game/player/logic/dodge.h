#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::player {

/// A step back begins with a short window in which the player dodges. After a hit that lands in it, he may choose
/// his answer until the step ends. The more often he has dodged just before, the shorter the window is.
class Dodge {
 public:
  engine::Event<> OnCounterAbilityChange;
  engine::Event<> OnSuccess;
  engine::Event<> OnSuccessEnd;

  Dodge();

  void Start(float dodgeTime, float dashTime, float landingTime);
  float WindowOf(float dodgeTime, float dashTime) const;  ///< how long it is if a step back begins now
  void Succeed();
  void EndStep();  ///< the step back is over, and with it what a dodge gave: that time may end a frame later
  void CounterAbility(PlayersAbility ability);  ///< his answer to a hit that he has dodged
  void ForgetCounterAbility();

  /// In the window, and after a hit until the step ends or he has chosen his answer: then he can be hit again.
  bool IsDodging() const { return window_.Enabled() || HasSucceeded(); }
  bool HasSucceeded() const { return success_.Enabled(); }
  bool HasSteppedInVain() const { return inVain_.Enabled(); }  ///< back, just before, and no blow came in time
  PlayersAbility CounterAbility() const { return counterAbility_; }

 private:
  void AfterSuccess() { OnSuccessEnd(); }
  void OnRested() { recentDodges_ = 0; }

  engine::CountTimer window_;
  engine::CountTimer step_;
  engine::CountTimer success_;  // until the step ends or he has chosen his answer
  engine::CountTimer inVain_;
  engine::CountTimer rest_;  // when it ends, recent dodges count no more
  int recentDodges_ = 0;
  PlayersAbility counterAbility_{};
};

}  // namespace game::player
