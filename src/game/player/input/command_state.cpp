#include "command_state.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/player/model/player_parts.h"

namespace GameSystem::World2D::PhantomObject::Player::Input {

using ENUM::PlayersAbility;

namespace {

constexpr float kComboTime = 1.08f;
constexpr float kDodgeCounterTime = 1.44f;

}  // namespace

CommandState::CommandState(const Model::PlayerParts& player) : player_(player) {
  clickCombo_.OnEnd.To<&CommandState::Event_ClickComboEnd>(*this);
  flickCombo_.OnEnd.To<&CommandState::SetDodgeEnd>(*this);
}

const CommandList& CommandState::List() const { return player_.AttackToggle.State_Toggle() ? drawn_ : sheathed_; }

void CommandState::SetLoad() {
  const GenericUtility::ItemData& weapon = player_.Inventory.ItemBox_MAIN().ItemData;
  const DataAsset_Player& data = player_.Data.GetPlayer(weapon.ItemName());
  sheathed_ = ToCommandList(data, false);
  drawn_ = ToCommandList(data, true);
  if (weapon.ItemName() == ENUM::ItemName::LONG_BOW && weapon.ToHas(ENUM::Enchant::SNIPER)) SetSniper(sheathed_);
  click_ = sheathed_.Click;
  flickL_ = sheathed_.FlickL;
  flickR_ = sheathed_.FlickR;
  hold_ = List().FirstHold();
  OnLoad();
}

void CommandState::SetDefault() {
  clickCombo_.Stop();
  flickCombo_.Stop();
  dodgeCounter_.Stop();
  SetClick(List().Click);
  SetFlick(List().FlickL, List().FlickR);
  SetHoldEnd();
}

bool CommandState::Has(PlayersAbility ability) const {
  return ability != PlayersAbility::NONE &&
         std::ranges::count(player_.Data.GetPlayer(player_.Parameter.ItemName()).HAS_ABILITY_ID, ability) > 0;
}

void CommandState::SetClick(PlayersAbility ability) {
  if (std::exchange(click_, ability) != ability) OnUpdateClick();
}

void CommandState::SetFlick(PlayersAbility left, PlayersAbility right) {
  const bool changed = flickL_ != left || flickR_ != right;
  flickL_ = left;
  flickR_ = right;
  if (changed) OnUpdateFlick();
}

void CommandState::SetHold(PlayersAbility ability) {
  if (std::exchange(hold_, ability) != ability) OnUpdateHold();
}

void CommandState::SetClickCombo(PlayersAbility ability, float delayTime) {
  if (ability == PlayersAbility::NONE) return SetClick(List().Click);
  if (!Has(ability)) return;
  clickCombo_.Start(delayTime + kComboTime);
  SetClick(ability);
}

void CommandState::SetFlickCombo(PlayersAbility left, PlayersAbility right, float waitTime) {
  if (left == PlayersAbility::NONE && right == PlayersAbility::NONE) return SetFlick(List().FlickL, List().FlickR);
  if (!Has(left) || !Has(right) || dodgeCounter_.Enabled() || (flickL_ == left && flickR_ == right)) return;
  flickCombo_.Start(waitTime);
  SetFlick(left, right);
}

void CommandState::SetSuccessParry() {
  const PlayersAbility counter = List().ParryCounter;
  if (counter == PlayersAbility::NONE) return;
  engine::LogInformation("UpdateParryCounterAbility = ", counter);
  if (click_ == counter) return;
  clickCombo_.Start(kComboTime);
  SetClick(counter);
}

bool CommandState::SetDodgeStart() {
  const CommandList& list = List();
  if (list.DodgeCounter_L == PlayersAbility::NONE && list.DodgeCounter_R == PlayersAbility::NONE) return false;
  dodgeCounter_.Start(kDodgeCounterTime);
  flickCombo_.Stop();
  SetFlick(list.DodgeCounter_L, list.DodgeCounter_R);
  return true;
}

void CommandState::SetHoldStart(float timeLength) {
  SetHold(List().FirstHold());
  if (!List().ExistHold()) return;
  holdTimer_ = 0;
  holdLength_ = timeLength;
  stage_ = 1;
  Enable();
}

void CommandState::SetHoldEnd() {
  Disable();
  SetHold(List().FirstHold());
}

void CommandState::OnFrame(float seconds) {
  const auto& stages = List().HoldStages;
  holdTimer_ += seconds;
  if (holdTimer_ < holdLength_ * static_cast<float>(stages.Percent[stage_]) / 100) return;
  SetHold(stages.Ability[stage_]);
  ++stage_;
  if (stage_ == stages.Ability.size() || stages.Ability[stage_] == PlayersAbility::NONE) Disable();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Input
