#pragma once

#include "game/core/gun_list.h"
#include "game/forward.h"
#include "hold_list.h"

namespace game::player {

/// A charge that grows from stage to stage while the touch is held.
class HoldCharge : public engine::Component {
 public:
  engine::Event<> OnChange;

  void Start(const HoldList& list, int frames);
  void Release();
  bool IsHeld() const { return held_; }
  int ReachCount() const { return reached_; }  ///< stages so far
  PlayersAbility ReachedAbility() const { return list_.Ability[static_cast<std::size_t>(reached_)]; }
  const HoldList& List() const { return list_; }

 private:
  void OnFrame(float seconds) override;

  HoldList list_;
  int reached_ = 0;
  int stages_ = 0;
  int frames_ = 0;  // until the last stage
  double time_ = 0;
  bool held_ = false;
};

/// One action of the player, until he is free again: a charge, an attack with a gun for each of its shots, and a delay.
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
  GunList Guns;  ///< reports itself when they fire and when their shots land

  explicit Action(PlayerParts& player);

  void StartCharge(PlayersAbility ability);
  bool StartHold(const HoldList& list);  ///< false while anything else goes on
  void ReleaseHold();

  // When an attack is broken off, its delay still has to pass; only `CancelDelay` ends that.
  void Cancel();                            ///< breaks off a charge, but no attack
  void Interrupt() { Suspend(kAllGuns); }   ///< breaks off a charge or an attack, also shots on their way
  void SuspendTriggers();                   ///< the same, but shots that are fired still land
  void SuspendLinked(unsigned linkedGuns);  ///< ends an attack that has hit, without its further shots
  void CancelDelay();

  bool IsCharging() const { return charge_.Enabled() || hold_.IsHeld(); }
  bool IsAttacking() const { return attack_.Enabled(); }
  bool IsDelaying() const { return delay_.Enabled(); }                              ///< also during the attack
  bool IsPastAttack() const { return delay_.Enabled() && !untilDelay_.Enabled(); }  ///< only the delay is left
  bool IsReady() const { return !IsCharging() && !IsAttacking() && !IsDelaying(); }

  PlayersAbility ChargedAbility() const { return ability_; }  ///< what this charge releases
  PlayersAbility FirstHeldAbility() const { return hold_.List().Ability[1]; }
  bool IsHoldCharge() const { return isHold_; }
  const HoldCharge& Hold() const { return hold_; }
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
  void AfterHoldGrow() { OnHoldGrow(); }
  void OnAttackTimeEnd();

  PlayerParts& player_;
  PlayersAbility ability_{};
  bool isHold_ = false;
  int chargeFrame_ = 0;
  int chargeSpeed_ = 100;
  int attackSpeed_ = 100;
  int hits_ = 0;
  float delayTime_ = 0;
  unsigned linked_ = 0;  // the guns of the last attack
  engine::CountTimer charge_;
  HoldCharge hold_;
  engine::CountTimer attack_;      // it binds the player for its usual time, also when he strikes more quickly
  engine::CountTimer untilDelay_;  // until the last shot, as quickly as the player strikes
  engine::CountTimer delay_;       // from the start of the attack until the player is free again
};

}  // namespace game::player
