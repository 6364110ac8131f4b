#include "data_asset_root.h"

#include <algorithm>

#include "engine/learnt_names.h"
#include "engine/log.h"

namespace DataAsset {

namespace {

template <class Record, class Name, class Id>
const Record& Find(const std::vector<Record>& records, Id Record::* id, Name name, std::string_view kind) {
  const auto found = std::ranges::find(records, name, id);
  if (found != records.end()) return *found;
  engine::LogError("NotFound ", kind, " DataAsset : ", name);
  return records.front();
}

/// What only a later version of the game knows has one record for all.
template <class Name>
Name ToKnown(Name name, Name unknown) {
  return engine::NameOf(name).empty() ? unknown : name;
}

}  // namespace

const DataAsset_Player& Root::ItemOf(ENUM::ItemName name) const {
  const auto known = ToKnown(name, engine::Named<ENUM::ItemName>("UNKNOWN"));
  return Find(Player, &DataAsset_Player::ITEM_ID, known, "Player");
}

const DataAsset_PlayersAbility& Root::AbilityOf(ENUM::PlayersAbility name) const {
  return Find(PlayersAbility, &DataAsset_PlayersAbility::ABILITY_ID, name, "PlayerAbility");
}

const DataAsset_Enemy& Root::EnemyOf(ENUM::Enemy name) const {
  return Find(Enemy, &DataAsset_Enemy::ENEMY_ID, name, "Enemy");
}

const DataAsset_EnemysAbility& Root::AbilityOf(ENUM::EnemysAbility name) const {
  return Find(EnemysAbility, &DataAsset_EnemysAbility::ABILITY_ID, name, "EnemysAbility");
}

const DataAsset_Enchant& Root::EnchantOf(ENUM::Enchant name) const {
  const auto known = ToKnown(name, engine::Named<ENUM::Enchant>("UNKNOWN"));
  return Find(Enchant, &DataAsset_Enchant::ENCHANT_ID, known, "Enchant");
}

const DataAsset_Stage& Root::StageOf(ENUM::Stage name) const {
  return Find(StageObjectList, &DataAsset_Stage::STAGE_ID, name, "StageObject");
}

bool Root::HasGround(ENUM::Stage name, int x, int y) const {
  const auto stage = std::ranges::find(StageObjectList, name, &DataAsset_Stage::STAGE_ID);
  if (stage == StageObjectList.end()) return false;
  return std::ranges::any_of(stage->FIELD, [&](const DataAsset_Field& field) {
    return std::ranges::any_of(field.GROUND, [&](const auto& cell) { return cell.X == x && cell.Y == y; });
  });
}

const std::string& Root::TextOf(ENUM::TextID name) const {
  static const std::string none;
  if (name == ENUM::TextID::NONE) return none;
  const auto found = std::ranges::find(TextTag, name, &DataAsset_TextTag::TEXT_ID);
  if (found != TextTag.end()) return found->Translated();
  engine::LogError("<!>OutRange:MessageText index :", name);
  return none;
}

}  // namespace DataAsset
