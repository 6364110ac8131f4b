#include "data_asset_root.h"

#include <algorithm>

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

const DataAsset_Enchant& Root::GetEnchant(ENUM::Enchant name) const {
  return Find(Enchant, &DataAsset_Enchant::ENCHANT_ID, name);
}

const DataAsset_Stage& Root::GetStageObject(ENUM::Stage name) const {
  return Find(StageObjectList, &DataAsset_Stage::STAGE_ID, name);
}

const std::string& Root::GetTextTag(ENUM::TextID name) const {
  static const std::string none;
  const auto found = std::ranges::find(TextTag, name, &DataAsset_TextTag::TEXT_ID);
  return found == TextTag.end() ? none : found->GetText();
}

}  // namespace DataAsset
