#pragma once

#include "game/core/gun_list.h"
#include "game/player/logic/player_parts.h"
#include "hold_list.h"

namespace game::player {

/// A charge that grows while the touch is held.
class HoldCharge : public engine::Component {
 public:
  engine::Event<> OnChange;

  void Start(const HoldList& list, int frame);
  void Release();
  bool IsHeld() const { return held_; }
  int ReachCount() const { return reached_; }
  PlayersAbility ReachedAbility() const { return list_.Ability[static_cast<std::size_t>(reached_)]; }
  const HoldList& List() const { return list_; }

 private:
  void OnFrame(float seconds) override;

  HoldList list_;
  int reached_ = 0;
  int last_ = 0;
  int frame_ = 0;
  double time_ = 0;
  bool held_ = false;
};

/// One action of the player from the moment an ability is accepted until the player is free again: a charge, an attack
/// with a gun for each shot, and a delay that is counted from the attack's start.
class Action {
 public:
  engine::Event<> OnChargeStart;
  engine::Event<> OnHoldStart;
  engine::Event<> OnHoldGrow;
  engine::Event<> OnHoldSuspend;
  engine::Event<> OnAttackStart;
  engine::Event<> OnDelayStart;
  engine::Event<> OnCancel;
  engine::Event<> OnInterrupt;
  GunList Guns;  ///< reports its triggers and landings itself

  explicit Action(PlayerParts& player);

  void StartCharge(PlayersAbility ability);
  bool StartHold(const HoldList& list);  ///< false while anything else goes on
  void ReleaseHold();

  void Cancel();
  void Interrupt() { Suspend(kAllGuns); }
  void SuspendTriggers();
  void SuspendLinked(unsigned linkedGuns);
  void CancelDelay();

  bool IsCharging() const { return singleCharge_.Enabled() || pressCharge_.IsHeld(); }
  bool IsAttacking() const { return attack_.Enabled(); }
  bool IsDelaying() const { return delay_.Enabled(); }
  bool IsPastAttack() const { return delay_.Enabled() && !delayAttack_.Enabled(); }
  bool IsReady() const { return !IsCharging() && !IsAttacking() && !IsDelaying(); }

  PlayersAbility ChargedAbility() const { return enterAbility_; }  ///< what this charge releases
  PlayersAbility FirstHeldAbility() const { return pressCharge_.List().Ability[1]; }
  bool IsHoldCharge() const { return isPressed_; }
  const HoldCharge& Hold() const { return pressCharge_; }
  int ChargeFrames() const { return chargeFrame_; }  ///< at the charge's speed
  int ChargeSpeedPercent() const { return chargeSpeed_; }
  int AttackSpeedPercent() const { return attackSpeed_; }
  float DelayTime() const { return delayTime_; }
  float DelayTimeLeft() const { return delay_.TimeLeft(); }
  int HitCount() const { return hits_; }
  void CountHit() { ++hits_; }

 private:
  void ImportCharge(PlayersAbility ability);
  void StartAttack();
  void ImportShots(const DataAsset_PlayersAbility& ability);
  bool SuspendCharge();
  void Suspend(unsigned guns);
  void OnChargeEnd() { StartAttack(); }
  void AfterHoldGrow() { OnHoldGrow(); }
  void OnAttackTimeEnd();

  PlayerParts& player_;
  PlayersAbility enterAbility_{};
  bool isPressed_ = false;
  int chargeFrame_ = 0;
  int chargeSpeed_ = 100;
  int attackSpeed_ = 100;
  int hits_ = 0;
  float delayTime_ = 0;
  engine::CountTimer singleCharge_;
  HoldCharge pressCharge_;
  engine::CountTimer attack_;
  engine::CountTimer delayAttack_;  // the attack's part of the delay
  engine::CountTimer delay_;        // all of it
};

}  // namespace game::player
