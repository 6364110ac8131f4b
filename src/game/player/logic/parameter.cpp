#include "parameter.h"

#include <algorithm>

#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/player/gifts/gifts.h"
#include "grid.h"

namespace game::player {

using engine::Percent;
using engine::Seconds;

namespace {

constexpr float kDodgeTime = 0.1f;
constexpr float kParryTime = 0.21f;
constexpr int kQuickWhileMoving = 10;  // percent: whoever strikes out of a step strikes sooner

float Share(int percent) { return static_cast<float>(percent) / 100; }

}  // namespace

game::ItemName Parameter::ItemName() const { return item_->ITEM_ID; }

bool Parameter::Has(PlayersAbility ability) const { return std::ranges::count(item_->HAS_ABILITY_ID, ability) > 0; }

int Parameter::MaxHP() const { return Percent(100 + gifts_.HPPercent(), item_->HP_MAX); }

int Parameter::GuardValue() const { return Percent(std::max(100 + gifts_.GuardPercent(), 1), item_->GUARD_VALUE); }

float Parameter::GuardRecoveryTime() const { return Seconds(item_->GUARD_RECOVERY_FRAME); }

/// While the speed that a dodge has given him lasts, a step back dodges nothing.
float Parameter::DodgeTime() const { return gifts_.DangerSpeed.IsActive() || item_->DODGE_LV <= 0 ? 0 : kDodgeTime; }

/// A charge that was full with the weapon before counts, too. A parry that is held needs the full bar of this one.
float Parameter::ParryTime() const { return gifts_.ChargeParry.HasCharge() ? kParryTime * 2 : kParryTime; }

float Parameter::ParryDelayTime() const { return Seconds(item_->PARRY_DELAY_FRAME); }

float Parameter::ParryRecoveryTime() const { return Seconds(item_->PARRY_RECOVERY_FRAME); }

int Parameter::AttackPercent(const DataAsset_PlayersAbility& ability) const {
  return ability.CATEGORIZE_UNAFFECT_ATTACK_ENCHANT ? 100 : std::max(100 + gifts_.AttackPercent(), 1);
}

/// While `DangerSpeed` lasts, quick gifts work on every ability, here and in the next two functions.
int Parameter::ChargeSpeedPercent(const DataAsset_PlayersAbility& ability) const {
  if (ability.CATEGORIZE_UNAFFECT_QUICK_CHARGE && !gifts_.DangerSpeed.IsActive()) return 100;
  int sum = gifts_.QuickPercent();
  if (grid_.IsMoving()) sum += kQuickWhileMoving;
  if (ability.CATEGORIZE_QUICK_SHOT) sum += gifts_.QuickShotPercent();
  return std::clamp(100 + sum, 1, 1000);
}

int Parameter::ActionSpeedPercent(const DataAsset_PlayersAbility& ability) const {
  if (ability.CATEGORIZE_UNAFFECT_QUICK_ACTION && !gifts_.DangerSpeed.IsActive()) return 100;
  return std::clamp(100 + gifts_.QuickPercent(), 1, 1000);
}

float Parameter::DelayTime(const DataAsset_PlayersAbility& ability) const {
  const bool unaffected = ability.CATEGORIZE_UNAFFECT_QUICK_DELAY && !gifts_.DangerSpeed.IsActive();
  const float speed = unaffected ? 1 : Share(std::max(100 + gifts_.QuickPercent(), 1));
  return std::clamp(Seconds(ability.DELAY_FRAME) / speed, 0.0167f, 10.f);
}

float Parameter::StepTime(int frame) const {
  if (frame <= 0) return 0;
  return std::clamp(Seconds(frame) / Share(std::max(100 + gifts_.MovePercent(), 1)), 0.18f, 1.28f);
}

float Parameter::StepForwardTime(bool isDrawn) const {
  return StepTime(isDrawn ? item_->MOVE_FORWARD_FRAME_TOGGLE_ON : item_->MOVE_FORWARD_FRAME_TOGGLE_OFF);
}

float Parameter::StepBackwardTime(bool isDrawn) const {
  return StepTime(isDrawn ? item_->MOVE_BACKWARD_FRAME_TOGGLE_ON : item_->MOVE_BACKWARD_FRAME_TOGGLE_OFF);
}

}  // namespace game::player
