#include "command_state.h"

#include "engine/log.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/names/gift.h"
#include "game/names/players_ability.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/weapon_drawn.h"

namespace game::player {

namespace {

constexpr float kComboTime = 1.08f;  // seconds in which the next tap goes on with the combo
constexpr float kDodgeCounterTime = 1.44f;

}  // namespace

CommandState::CommandState(const PlayerParts& player) : player_(player) {
  clickCombo_.OnEnd.To<&CommandState::ResetClick>(*this);
  flickCombo_.OnEnd.To<&CommandState::ResetFlick>(*this);
}

const CommandList& CommandState::List() const { return player_.WeaponDrawn.IsOn() ? drawn_ : sheathed_; }

void CommandState::LoadWeapon() {
  const ItemData& weapon = player_.Inventory.InHand().ItemData;
  const DataAsset_Player& data = player_.Data.ItemOf(weapon.ItemName());
  sheathed_ = CommandsOf(data, false);
  drawn_ = CommandsOf(data, true);
  // While that bow is drawn, a hold does not aim: it ends the rain of arrows.
  if (weapon.ItemName() == ItemName::LONG_BOW && weapon.Has(Gift::SNIPER)) UseSniper(sheathed_);
  click_ = sheathed_.Click;  // if it is drawn, the caller's reset is then a change, and logged (see engine/log.h)
  flickL_ = sheathed_.FlickL;
  flickR_ = sheathed_.FlickR;
  hold_ = List().FirstHold();
  OnLoad();
}

void CommandState::Reset() {
  clickCombo_.Stop();
  flickCombo_.Stop();
  dodgeCounter_.Stop();
  ResetClick();
  ResetFlick();
  EndHold();
}

void CommandState::Click(PlayersAbility ability) {
  if (std::exchange(click_, ability) != ability) OnClickChange();
}

void CommandState::Flick(PlayersAbility left, PlayersAbility right) {
  const bool changed = flickL_ != left || flickR_ != right;
  flickL_ = left;
  flickR_ = right;
  if (changed) OnFlickChange();
}

void CommandState::Hold(PlayersAbility ability) {
  if (std::exchange(hold_, ability) != ability) OnHoldChange();
}

void CommandState::StartClickCombo(PlayersAbility ability, float delayTime) {
  if (ability == PlayersAbility::NONE) return ResetClick();
  if (!player_.Parameter.Has(ability)) return;
  clickCombo_.Start(delayTime + kComboTime);
  Click(ability);
}

/// A combo names both flicks or none.
void CommandState::StartFlickCombo(PlayersAbility left, PlayersAbility right, float waitTime) {
  // With none, the time of the last combo runs on: until it ends, any flick cuts the delay of a blow short.
  if (left == PlayersAbility::NONE && right == PlayersAbility::NONE) return ResetFlick();
  if (!player_.Parameter.Has(left) || !player_.Parameter.Has(right) || dodgeCounter_.Enabled() ||
      (flickL_ == left && flickR_ == right))  // the same two again get no more time, unlike a tap
    return;
  flickCombo_.Start(waitTime);
  Flick(left, right);
}

void CommandState::AfterParry() {
  const PlayersAbility counter = List().ParryCounter;
  if (counter == PlayersAbility::NONE) return;
  engine::LogInformation("UpdateParryCounterAbility = ", counter);
  if (click_ == counter) return;  // another parry gives no more time for it
  clickCombo_.Start(kComboTime);
  Click(counter);
}

bool CommandState::StartDodgeCounter() {
  const CommandList& list = List();
  if (list.DodgeCounterLeft == PlayersAbility::NONE && list.DodgeCounterRight == PlayersAbility::NONE) return false;
  dodgeCounter_.Start(kDodgeCounterTime);  // meanwhile no combo takes its place
  flickCombo_.Stop();
  Flick(list.DodgeCounterLeft, list.DodgeCounterRight);
  return true;
}

}  // namespace game::player
