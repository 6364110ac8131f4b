#pragma once

#include "keeper_mine_arms.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// The keeper of the magma mine burns his own floor away: first its ends, and at half of his HP half of what is left.
/// He reels when his guard breaks or his own fire comes back; struck then, he falls, and the magma hurts him, too.
class AI_MineGigantHammer : public MineArms {
 public:
  AI_MineGigantHammer(Logic::LogicRoot& logic, int awakeWaitFrame) : MineArms(logic, awakeWaitFrame) { Wait(4.24f); }

 private:
  bool IsReady() override { return IsAvailableThinking(false); }
  Routine* ToForkRoutine() override;
  Routine* ToMagmaWalk();
  Routine* ToScriptA(int distance);
  Routine* ToScriptB(int distance);
  Routine* StepBack();

  void OnLoad() override;
  void OnAlarm() override;
  void OnDamage() override;
  void OnWobble() override;
  void OnPlayerDead() override { Wait(0.32f); }
  void OnRetry() override { Wait(0.32f); }
  void OnDead() override;
  void DropGift() override;

  void ShowGauges();
  void Awake();
  void PlayMusic();
  void Stagger();
  void EndStagger();
  void Flail();
  void EndFlail();

  NaturalRecovery recovery_{Logic(), 1, 20};
  int scriptA_ = 0;
  int scriptB_ = 0;
  bool isAwake_ = false;
  bool hasMet_ = false;
  bool hasEruptedA_ = false;
  bool hasEruptedB_ = false;
  bool staggers_ = false;
  bool flails_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
