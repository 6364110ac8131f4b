#pragma once

#include "keeper_ash_drift_arms.h"
#include "keeper_ash_drift_chains.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// The keeper of the ash drift. He sits bound by eight chains, and each blow breaks one: with six of them he stands up,
/// and when the last two have gone he fights with his whole strength. Whoever waits beside him, and does not strike, is
/// given what he guards.
class AI_AshDriftClaymore : public AshDriftArms {
 public:
  AI_AshDriftClaymore(Logic::LogicRoot& logic, int awakeWaitFrame) : AshDriftArms(logic, awakeWaitFrame) {
    Wait(4.24f);
  }

 private:
  bool IsReady() override;
  Routine* ToForkRoutine() override;
  Routine* ToCycle();
  void OnLoad() override;
  void OnAlarm() override;
  void OnDamage() override;
  void OnDead() override;
  void OnStagger() override;
  void OnSlipEnd() override;
  void PlayMusic() override;
  void HideGauge() override;
  void DropGift() override;

  void ShowGauges();
  void HideRopes();
  void StandUp();
  void GiveNinjin();
  void SitTogether();
  void LosePatience();

  AshDriftChains chains_{Logic(), View()};
  int cycle_ = 0;
  int wobbleHits_ = 0;
  int patience_ = 0;  // seconds beside a quiet player
  bool hasMet_ = false;
  bool stands_ = false;
  bool gaveUp_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
