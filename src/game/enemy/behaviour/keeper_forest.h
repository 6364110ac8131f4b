#pragma once

#include "keeper_forest_arms.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// The keeper of the dark forest stands among the trees, unseen, until he is struck. He lets arrows rain; below 65
/// percent of his HP he fights with two blades by the distance, below 35 both by turns. His own trap bites him, too.
class AI_DarkForestArcher : public DarkForestArms {
 public:
  AI_DarkForestArcher(Logic::LogicRoot& logic, int awakeWaitFrame) : DarkForestArms(logic, awakeWaitFrame) {}

 private:
  enum class Pattern { A, B, C };

  bool IsReady() override { return IsAvailableThinking(true); }
  Routine* ToForkRoutine() override;
  Routine* ToForkRoutine_A();
  Routine* ToForkRoutine_B();
  Routine* ToForkRoutine_C();
  Routine* ToDuel();
  Routine* ChangePattern(Pattern pattern);
  Routine* Rest();

  void OnLoad() override;
  void OnAlarm() override;
  void OnDamage() override;
  void OnFalter() override;
  void OnDead() override { Fall(0.48f, true); }
  void DropGift() override;

  void ShowGauges();
  void PlayMusic();
  void CheckBearTrap();
  void EndBearTrap();

  NaturalRecovery recovery_{Logic(), 1, 8};
  Pattern pattern_ = Pattern::A;
  int cycleA_ = 0;
  int cycleC_ = 0;
  bool hasStitchedA_ = false;
  bool hasStitchedB_ = false;
  bool hidesAsleep_ = false;
  bool hasMet_ = false;
  bool isTrapped_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
