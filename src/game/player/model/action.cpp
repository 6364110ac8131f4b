#include "action.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/number.h"
#include "game/core/data_asset.h"
#include "player_parts.h"
#include "shot.h"

namespace GameSystem::World2D::PhantomObject::ComponentLogic::ActionLogicManager {

using engine::Seconds;
using ENUM::PlayersAbility;

namespace {

constexpr float kShortestAttack = 0.0167f;

}  // namespace

int Corrected(int frame, int percent) {
  if (percent == 100 || percent <= 0) return frame;
  return std::max(1, engine::Nearest(static_cast<float>(frame) / (static_cast<float>(percent) / 100)));
}

void OnPressCharge::Start(const HoldList& list, int frame) {
  list_ = list;
  frame_ = frame;
  reached_ = 0;
  time_ = 0;
  last_ = static_cast<int>(std::ranges::count_if(list.Ability, [](PlayersAbility a) { return a != PlayersAbility{}; }));
  held_ = true;
  Enable();
}

void OnPressCharge::Release() {
  held_ = false;
  Disable();
}

void OnPressCharge::OnFrame(float seconds) {
  time_ += seconds;
  const int percent = list_.Percent[static_cast<std::size_t>(reached_) + 1];
  if (time_ + engine::kSlack < static_cast<float>(percent) / 100 * Seconds(frame_)) return;
  if (++reached_ >= last_ || reached_ == 5) Disable();
  OnUpdate();
}

Root::Root(Player::Model::PlayerParts& player) : player_(player) {
  singleCharge_.OnEnd.To<&Root::Event_SingleCharge_Finish>(*this);
  onPressCharge_.OnUpdate.To<&Root::Event_OnPressCharge_Update>(*this);
  delayAttack_.OnEnd.To<&Root::Event_DelayAttack_End>(*this);
}

void Root::ImportCharge(PlayersAbility ability) {
  const DataAsset_PlayersAbility& data = player_.Ability.GetAbility(ability);
  chargeSpeed_ = player_.Parameter.ChargeSpeed_IntPercent(data);
  chargeFrame_ = Corrected(data.CHARGE_FRAME, chargeSpeed_);
}

void Root::SetCharge_Single(PlayersAbility ability) {
  if (singleCharge_.Enabled()) return;
  isOnPress_ = false;
  enterAbility_ = ability;
  ImportCharge(ability);
  singleCharge_.Start(Seconds(chargeFrame_));
  OnSingleCharge_Start();
}

bool Root::SetCharge_OnPress(const HoldList& list) {
  if (!IsReady()) return false;
  isOnPress_ = true;
  enterAbility_ = {};
  ImportCharge(list.Ability[1]);
  onPressCharge_.Start(list, chargeFrame_);
  OnOnPressCharge_Start();
  return true;
}

void Root::SetCharge_OnRelease() {
  onPressCharge_.Release();
  enterAbility_ = onPressCharge_.ReachedAbility();
  if (enterAbility_ == PlayersAbility::NONE) {
    OnOnPressCharge_Suspend();
  } else if (player_.Ability.GetHas(enterAbility_)) {
    SetAttack();
  }
}

void Root::SetAttack() {
  const DataAsset_PlayersAbility& ability = player_.Ability.GetAbility(enterAbility_);
  attackSpeed_ = player_.Parameter.ActionSpeed_IntPercent(ability);
  delayTime_ = player_.Parameter.ToDelayTimeLength(ability);
  hits_ = 0;
  ImportShots(ability);
  attack_.Start(Seconds(std::ranges::max(ability.SHOT, {}, &DataAsset_Shot::TRIGGER_FRAME).TRIGGER_FRAME));
  float attackTime = Seconds(ability.SHOT.back().TRIGGER_FRAME);
  if (attackSpeed_ != 100) attackTime = std::max(attackTime * 100 / static_cast<float>(attackSpeed_), kShortestAttack);
  delayAttack_.Start(attackTime);
  delay_.Start(attackTime + delayTime_);
  OnAttack_Start();
}

void Root::ImportShots(const DataAsset_PlayersAbility& ability) {
  const unsigned linked = Guns.FindReady(static_cast<int>(ability.SHOT.size()));
  auto shot = ability.SHOT.begin();
  for (int i = 0; linked >> i; ++i) {
    if (!(linked >> i & 1)) continue;
    Bullet& bullet = Guns[i].Bullet = ToBullet(player_, ability, *shot++);
    bullet.GUN_AllocateIndex = i;
    bullet.LinkedAllocateIndexList = linked;
    Guns[i].Fire(bullet.Target.TriggerFrame, bullet.Target.LandingFrame);
  }
}

void Root::Event_DelayAttack_End() {
  engine::LogInformation("Action Delay Start");
  OnDelay_Start();
}

bool Root::SuspendCharge() {
  const bool charging = IsCharging();
  singleCharge_.Stop();
  onPressCharge_.Release();
  return charging;
}

void Root::SetSuspend_SELF() {
  if (SuspendCharge()) OnCancel_BySelf();
}

void Root::Suspend(unsigned guns) {
  if (!SuspendCharge()) {
    if (!IsAttacking()) return;
    Guns.Stop(guns);
    attack_.Stop();
  }
  OnCancel_ByDamage();
}

void Root::SetSuspend_TRIGGER_ONLY() {
  if (IsAttacking()) Guns.StopWaiting();
  Suspend(0);
}

void Root::SetSuspend_LINKED(unsigned linkedAllocateIndexList) {
  if (!IsAttacking()) return;
  Guns.Stop(linkedAllocateIndexList);
  attack_.Stop();
}

void Root::SetSuspend_DELAY_CANCEL() {
  if (IsCharging() || IsAttacking()) return;
  delayAttack_.Stop();
  delay_.Stop();
}

}  // namespace GameSystem::World2D::PhantomObject::ComponentLogic::ActionLogicManager
