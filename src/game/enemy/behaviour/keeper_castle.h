#pragma once

#include "keeper_castle_arms.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// The keeper of the ruined castle sits before a sleeping princess, and fights only for her: struck when she is dead,
/// he ends himself. He holds his shield until it breaks; without it he slips when his guard fails, or when somebody
/// runs up his lance.
class AI_RuinCastleGreatShield : public RuinCastleArms {
 public:
  AI_RuinCastleGreatShield(Logic::LogicRoot& logic, int awakeWaitFrame) : RuinCastleArms(logic, awakeWaitFrame) {}

 private:
  bool IsReady() override { return hits_ > 0 && !IsSlipping() && IsAvailableThinking(true); }
  Routine* ToForkRoutine() override;
  Routine* ToShieldMode();
  Routine* ToLanceMode();

  void OnLoad() override { Play("INITIAL_SIT_DOWN", 1); }
  void PlayChanceTune(float timeLength) override;
  void OnAlarm() override;
  void OnDamage() override;
  void OnWobble() override;
  void OnPlayerDead() override;
  void OnDead() override;
  void DropGift() override;

  void ShowGauges();
  void PlayMusic();
  void Awake();
  void CheckSlip();

  NaturalRecovery recovery_{Logic(), 1, 8};
  int hits_ = 0;
  int shieldActions_ = 0;
  int lanceActions_ = -1;
  bool hasMet_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
