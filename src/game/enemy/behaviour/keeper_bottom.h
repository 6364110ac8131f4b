#pragma once

#include <array>

#include "keeper_bottom_arms.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// The last keeper, an empty armour in the ground, sleeps until he is struck. A barrier keeps most blows off, until one
/// of his own weapons breaks it; whoever holds such a weapon keeps it from him, too.
class AI_ShellFlame : public BottomArms {
 public:
  AI_ShellFlame(Logic::LogicRoot& logic, int awakeWaitFrame) : BottomArms(logic, awakeWaitFrame) { Wait(4.24f); }

 private:
  bool IsReady() override { return IsAvailableThinking(false); }
  Routine* ToForkRoutine() override;
  Routine* ToCycle();
  void SyncEquip();
  bool IsTaken(ENUM::ItemName weapon) const;

  void OnLoad() override;
  void OnAlarm() override;
  void OnDamage() override;
  void OnPlayerDead() override { Wait(0.32f); }
  void OnRetry() override { Wait(0.32f); }
  void OnDead() override;

  void ShowGauges();
  void WakeUp();
  void PlayMusic() const;
  void SetBarrier(bool up);
  void RaiseBarrier();

  // He loses his balance, and the barrier with it.
  void Flail(bool breaksBarrier);
  void BreakBarrier();
  void OpenBarrier();
  void ShowChance();
  void EndFlail();

  // He falls, and the last sword stands where he was.
  void KillOthers();
  void DropSword();
  void PinSword();
  void PlayPrelude();
  void DropOwl();

  std::array<bool, 5> isTaken_{};  // his weapons, in the order of the gauge
  int actions_ = 0;
  float flailTime_ = 0;
  bool isAsleep_ = false;
  bool flails_ = false;
  bool isBroken_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
