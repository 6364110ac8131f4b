#include "command_list.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_item.h"
#include "game/names/players_ability.h"

namespace game::player {

namespace {

/// A list of another length is a fault. It counts as empty, so that the hold is a single ability.
HoldList HoldListOf(const std::vector<PlayersAbility>& abilities, const std::vector<int>& percents) {
  HoldList list;
  if (abilities.size() != list.Ability.size() || percents.size() != list.Percent.size()) {
    engine::LogError("LengthError");
    return list;
  }
  std::ranges::copy(abilities, list.Ability.begin());
  std::ranges::copy(percents, list.Percent.begin());
  return list;
}

}  // namespace

CommandList CommandsOf(const DataAsset_Player& weapon, bool isDrawn) {
  if (isDrawn) {
    return {
        weapon.INPUT_ON_CLICK_DEFAULT,  weapon.INPUT_ON_PARRY_COUNTER,
        weapon.INPUT_ON_LFLICK_DEFAULT, weapon.INPUT_ON_RFLICK_DEFAULT,
        weapon.INPUT_ON_LFLICK_DODGE,   weapon.INPUT_ON_RFLICK_DODGE,
        weapon.INPUT_ON_HOLD_DEFAULT,   HoldListOf(weapon.INPUT_ON_HOLD_PER_ACTION, weapon.INPUT_ON_HOLD_PER_VALUES)};
  }
  return {
      weapon.INPUT_OFF_CLICK_DEFAULT,  weapon.INPUT_OFF_PARRY_COUNTER,
      weapon.INPUT_OFF_LFLICK_DEFAULT, weapon.INPUT_OFF_RFLICK_DEFAULT,
      weapon.INPUT_OFF_LFLICK_DODGE,   weapon.INPUT_OFF_RFLICK_DODGE,
      weapon.INPUT_OFF_HOLD_DEFAULT,   HoldListOf(weapon.INPUT_OFF_HOLD_PER_ACTION, weapon.INPUT_OFF_HOLD_PER_VALUES)};
}

void UseSniper(CommandList& list) {
  list.HoldStages = {
      .Ability = {PlayersAbility::NONE, PlayersAbility::LongBow_MeteoShoot_R3, PlayersAbility::LongBow_MeteoShoot_R4},
      .Percent = {0, 25, 100}};
}

}  // namespace game::player
