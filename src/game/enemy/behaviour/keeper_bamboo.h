#pragma once

#include "keeper_bamboo_arms.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// The keeper of the bamboo valley begins with one strike, and fights only those who live through it: with his blade
/// drawn for a while, sheathed for a while. A caught blade breaks under the next blow.
class AI_MimikiriMaru : public BambooArms {
 public:
  AI_MimikiriMaru(Logic::LogicRoot& logic, int awakeWaitFrame) : BambooArms(logic, awakeWaitFrame) { Wait(4.24f); }

 private:
  Routine* ToForkRoutine() override;
  Routine* ToDrawn(int position);
  Routine* ToSheathed(int position);
  Routine* ToStrike(Routine& slash);
  Routine* ToParryOrStrike();

  void OnLoad() override;
  void OnAlarm() override;
  void OnDamage() override;
  void OnFalter() override { ResetRoutines(); }
  void OnWobble() override;
  void OnPlayerDead() override;
  void OnRetry() override { Wait(0.32f); }
  void OnDead() override;
  void DropGift() override;

  void VisitAgain() {
    if (IsFaced()) LookAtHim(1.48f, 2.92f, false);
  }
  void PlayAwakening();
  void PlayTuyukiri();
  void PlayMusic() const;
  void LoseBlade() { isCaught_ = false; }
  void BreakBlade();
  void EndChance();

  int actions_ = 0;
  bool hasMet_ = false;
  bool hasBegun_ = false;
  bool isCaught_ = false;
  bool isBroken_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
