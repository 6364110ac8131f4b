#include "action.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_root.h"
#include "parameter.h"
#include "player_parts.h"
#include "shot.h"

namespace game::player {

using engine::Seconds;

void HoldCharge::Start(const HoldList& list, int frames) {
  list_ = list;
  frames_ = frames;
  reached_ = 0;
  time_ = 0;
  const auto isStage = [](PlayersAbility ability) { return ability != PlayersAbility::NONE; };
  stages_ = static_cast<int>(std::ranges::count_if(list.Ability, isStage));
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
  if (time_ + engine::kSlack < static_cast<float>(percent) / 100 * Seconds(frames_)) return;
  if (++reached_ == stages_) Disable();  // the player goes on holding the last one
  OnChange();
}

Action::Action(PlayerParts& player) : player_(player) {
  charge_.OnEnd.To<&Action::StartAttack>(*this);
  hold_.OnChange.To<&Action::AfterHoldGrow>(*this);
  untilDelay_.OnEnd.To<&Action::OnAttackTimeEnd>(*this);
}

void Action::ImportCharge(PlayersAbility ability) {
  const DataAsset_PlayersAbility& data = player_.Data.AbilityOf(ability);
  chargeSpeed_ = player_.Parameter.ChargeSpeedPercent(data);
  chargeFrame_ = FrameAtSpeed(data.CHARGE_FRAME, chargeSpeed_);
}

void Action::StartCharge(PlayersAbility ability) {
  isHold_ = false;
  ability_ = ability;
  ImportCharge(ability);
  charge_.Start(Seconds(chargeFrame_));
  OnChargeStart();
}

bool Action::StartHold(const HoldList& list) {
  if (!IsReady()) return false;
  isHold_ = true;
  ability_ = {};
  ImportCharge(list.Ability[1]);
  hold_.Start(list, chargeFrame_);
  OnHoldStart();
  return true;
}

void Action::ReleaseHold() {
  hold_.Release();
  ability_ = hold_.ReachedAbility();
  if (ability_ == PlayersAbility::NONE) return OnHoldSuspend();
  StartAttack();
}

void Action::StartAttack() {
  const DataAsset_PlayersAbility& ability = player_.Data.AbilityOf(ability_);
  attackSpeed_ = player_.Parameter.ActionSpeedPercent(ability);
  delayTime_ = player_.Parameter.DelayTime(ability);
  hits_ = 0;
  ImportShots(ability);
  constexpr float kShortest = 0.0167f;  // one step of the game; only at the usual speed an attack may take less
  float attackTime = Seconds(ability.SHOT.back().TRIGGER_FRAME);  // the data lists them in their order
  attack_.Start(attackTime);
  if (attackSpeed_ != 100) attackTime = std::max(attackTime * 100 / static_cast<float>(attackSpeed_), kShortest);
  untilDelay_.Start(attackTime);
  delay_.Start(attackTime + delayTime_);
  OnAttackStart();
}

void Action::ImportShots(const DataAsset_PlayersAbility& ability) {
  linked_ = Guns.FindReady(static_cast<int>(ability.SHOT.size()));  // never fewer than the attack needs
  auto shot = ability.SHOT.begin();
  for (int i = 0; linked_ >> i; ++i) {
    if (!(linked_ >> i & 1)) continue;
    Bullet& bullet = Guns[i].Bullet = BulletOf(player_, ability, *shot++);
    bullet.GunIndex = i;
    bullet.LinkedGuns = linked_;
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
  charge_.Stop();
  hold_.Release();
  return charging;
}

void Action::Cancel() {
  if (SuspendCharge()) OnCancel();
}

void Action::Suspend(unsigned guns) {
  if (!SuspendCharge()) {
    if (!IsAttacking()) return;  // a mere delay goes on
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
  if (!IsAttacking() || linkedGuns != linked_) return;  // all have been fired: those that still fly land, too
  Guns.Stop(linkedGuns);
  attack_.Stop();
}

void Action::CancelDelay() {
  if (IsCharging() || IsAttacking()) return;
  untilDelay_.Stop();
  delay_.Stop();
}

}  // namespace game::player
