#include "data_asset.h"

#include <algorithm>

using ENUM::AttackElement;

int DataAsset_Rates::Of(AttackElement element) const {
  switch (element) {
    case AttackElement::NONE: return 100;
    case AttackElement::SLASH: return SLASH;
    case AttackElement::BLOW: return BLOW;
    case AttackElement::THRUST: return THRUST;
    case AttackElement::BLADE: return BLADE;
    case AttackElement::SMASH: return SMASH;
    case AttackElement::RANGED: return ARROW;
  }
  return 100;
}

namespace DataAsset {

namespace {

template <class Record, class Name, class Id>
const Record& Find(const std::vector<Record>& records, Id Record::*id, Name name) {
  const auto found = std::ranges::find(records, name, id);
  return found == records.end() ? records.front() : *found;
}

}  // namespace

const DataAsset_Player& Root::GetPlayer(ENUM::ItemName name) const {
  return Find(Player, &DataAsset_Player::ITEM_ID, name);
}

const DataAsset_PlayersAbility& Root::GetPlayersAbility(ENUM::PlayersAbility name) const {
  return Find(PlayersAbility, &DataAsset_PlayersAbility::ABILITY_ID, name);
}

const DataAsset_Enemy& Root::GetEnemy(ENUM::Enemy name) const { return Find(Enemy, &DataAsset_Enemy::ENEMY_ID, name); }

const DataAsset_EnemysAbility& Root::GetEnemysAbility(ENUM::EnemysAbility name) const {
  return Find(EnemysAbility, &DataAsset_EnemysAbility::ABILITY_ID, name);
}

}  // namespace DataAsset
