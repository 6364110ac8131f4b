#pragma once

#include "keeper_tower_arms.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// The keeper of the tower sits at table until he is struck. He is as strong as what he has eaten; struck while he
/// eats, he spits it out.
class AI_VarazAreer : public TowerArms {
 public:
  AI_VarazAreer(Logic::LogicRoot& logic, int awakeWaitFrame) : TowerArms(logic, awakeWaitFrame) { Wait(4.24f); }

 private:
  bool IsReady() override { return IsAvailableThinking(true); }
  Routine* ToForkRoutine() override;
  Routine* ToNormalCycle();
  Routine* ToDarkCycle();

  void OnLoad() override;
  void OnAlarm() override;
  void OnDamage() override;
  void OnDead() override;
  void OnPlayerDead() override { Gero(); }  ///< so that what he has stolen does not go with him
  void DropGift() override;

  void ShowGauges();
  void WakeUp();
  void PlayStandUp();

  // He falls, and what he was full of runs off.
  void DropSecondGift() override;
  void PlaySlimeMusic();
  void OpenField();
  void SummonSlime();
  void EndTable();

  int normalActions_ = 0;
  int darkActions_ = 0;
  bool hasMet_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
