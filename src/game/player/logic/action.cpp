#include "action.h"

#include <algorithm>

#include "ability.h"
#include "engine/log.h"
#include "game/core/data_asset_ability.h"
#include "parameter.h"
#include "shot.h"

namespace game::player {

using engine::Seconds;

namespace {

constexpr float kShortestAttack = 0.0167f;

}  // namespace

int FrameAtSpeed(int frame, int percent) {
  if (percent == 100 || percent <= 0) return frame;
  return std::max(1, engine::Nearest(static_cast<float>(frame) / (static_cast<float>(percent) / 100)));
}

void HoldCharge::Start(const HoldList& list, int frame) {
  list_ = list;
  frame_ = frame;
  reached_ = 0;
  time_ = 0;
  last_ = static_cast<int>(std::ranges::count_if(list.Ability, [](PlayersAbility a) { return a != PlayersAbility{}; }));
  held_ = true;
  Enable();
}

void HoldCharge::Release() {
  held_ = false;
  Disable();
}

void HoldCharge::OnFrame(float seconds) {
  time_ += seconds;
  const int percent = list_.Percent[static_cast<std::size_t>(reached_) + 1];
  if (time_ + engine::kSlack < static_cast<float>(percent) / 100 * Seconds(frame_)) return;
  if (++reached_ >= last_ || reached_ == 5) Disable();
  OnChange();
}

Action::Action(PlayerParts& player) : player_(player) {
  singleCharge_.OnEnd.To<&Action::OnChargeEnd>(*this);
  pressCharge_.OnChange.To<&Action::AfterHoldGrow>(*this);
  delayAttack_.OnEnd.To<&Action::OnAttackTimeEnd>(*this);
}

void Action::ImportCharge(PlayersAbility ability) {
  const DataAsset_PlayersAbility& data = player_.Ability.AbilityOf(ability);
  chargeSpeed_ = player_.Parameter.ChargeSpeedPercent(data);
  chargeFrame_ = FrameAtSpeed(data.CHARGE_FRAME, chargeSpeed_);
}

void Action::StartCharge(PlayersAbility ability) {
  if (singleCharge_.Enabled()) return;
  isPressed_ = false;
  enterAbility_ = ability;
  ImportCharge(ability);
  singleCharge_.Start(Seconds(chargeFrame_));
  OnChargeStart();
}

bool Action::StartHold(const HoldList& list) {
  if (!IsReady()) return false;
  isPressed_ = true;
  enterAbility_ = {};
  ImportCharge(list.Ability[1]);
  pressCharge_.Start(list, chargeFrame_);
  OnHoldStart();
  return true;
}

void Action::ReleaseHold() {
  pressCharge_.Release();
  enterAbility_ = pressCharge_.ReachedAbility();
  if (enterAbility_ == PlayersAbility::NONE) {
    OnHoldSuspend();
  } else if (player_.Ability.Has(enterAbility_)) {
    StartAttack();
  }
}

void Action::StartAttack() {
  const DataAsset_PlayersAbility& ability = player_.Ability.AbilityOf(enterAbility_);
  attackSpeed_ = player_.Parameter.ActionSpeedPercent(ability);
  delayTime_ = player_.Parameter.DelayTime(ability);
  hits_ = 0;
  ImportShots(ability);
  attack_.Start(Seconds(std::ranges::max(ability.SHOT, {}, &DataAsset_Shot::TRIGGER_FRAME).TRIGGER_FRAME));
  float attackTime = Seconds(ability.SHOT.back().TRIGGER_FRAME);
  if (attackSpeed_ != 100) attackTime = std::max(attackTime * 100 / static_cast<float>(attackSpeed_), kShortestAttack);
  delayAttack_.Start(attackTime);
  delay_.Start(attackTime + delayTime_);
  OnAttackStart();
}

void Action::ImportShots(const DataAsset_PlayersAbility& ability) {
  const unsigned linked = Guns.FindReady(static_cast<int>(ability.SHOT.size()));
  auto shot = ability.SHOT.begin();
  for (int i = 0; linked >> i; ++i) {
    if (!(linked >> i & 1)) continue;
    Bullet& bullet = Guns[i].Bullet = BulletOf(player_, ability, *shot++);
    bullet.GunIndex = i;
    bullet.LinkedGuns = linked;
    Guns[i].Fire(bullet.Target.TriggerFrame);
    Guns[i].Land(bullet.Target.LandingFrame);
  }
}

void Action::OnAttackTimeEnd() {
  engine::LogInformation("Action Delay Start");
  OnDelayStart();
}

bool Action::SuspendCharge() {
  const bool charging = IsCharging();
  singleCharge_.Stop();
  pressCharge_.Release();
  return charging;
}

void Action::Cancel() {
  if (SuspendCharge()) OnCancel();
}

void Action::Suspend(unsigned guns) {
  if (!SuspendCharge()) {
    if (!IsAttacking()) return;
    Guns.Stop(guns);
    attack_.Stop();
  }
  OnInterrupt();
}

void Action::SuspendTriggers() {
  if (IsAttacking()) Guns.StopWaiting();
  Suspend(0);
}

void Action::SuspendLinked(unsigned linkedGuns) {
  if (!IsAttacking()) return;
  Guns.Stop(linkedGuns);
  attack_.Stop();
}

void Action::CancelDelay() {
  if (IsCharging() || IsAttacking()) return;
  delayAttack_.Stop();
  delay_.Stop();
}

}  // namespace game::player
