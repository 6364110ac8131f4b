#include "ability.h"

#include "engine/log.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"

namespace game::player {

void AbilityList::Import(const DataAsset_Player& item) {
  for (const PlayersAbility ability : item.HAS_ABILITY_ID) {
    if (ability == PlayersAbility::NONE) continue;
    list_[next_] = {item.ITEM_ID, &data_.AbilityOf(ability)};
    next_ = (next_ + 1) % list_.size();
  }
}

const DataAsset_PlayersAbility* AbilityList::Find(PlayersAbility ability) const {
  if (ability == PlayersAbility::NONE) return nullptr;
  for (const Element& element : list_) {
    if (element.Ability && element.Ability->ABILITY_ID == ability) return element.Ability;
  }
  return nullptr;
}

const DataAsset_PlayersAbility& AbilityList::AbilityOf(PlayersAbility ability) const {
  if (const DataAsset_PlayersAbility* found = Find(ability)) return *found;
  engine::LogError("<!>NotFound AbilityData : ", ability);
  return list_[0].Ability ? *list_[0].Ability : data_.PlayersAbility.front();  // any, so that the game goes on
}

PlayersAbility AbilityList::FindBladeWalkSlash(ItemName weapon) const {
  PlayersAbility found{};
  for (const Element& element : list_) {  // a place that is still empty belongs to no weapon
    if (element.ItemName == weapon && element.Ability->CATEGORIZE_BLADE_WALK_SLASH) found = element.Ability->ABILITY_ID;
  }
  return found;
}

}  // namespace game::player
