#include "data_asset_root.h"

#include <algorithm>

#include "data_asset_ability.h"
#include "data_asset_enemy.h"
#include "data_asset_item.h"
#include "data_asset_stage.h"
#include "data_asset_text.h"
#include "engine/learnt_names.h"
#include "engine/log.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "game/names/text_id.h"

namespace game {

namespace {

template <class Record, class Name, class Id>
const Record& Find(const std::vector<Record>& records, Id Record::* id, Name name, std::string_view kind) {
  const auto found = std::ranges::find(records, name, id);
  if (found != records.end()) return *found;
  engine::LogError("NotFound ", kind, " DataAsset : ", name);
  return records.front();
}

/// A saved game may hold a thing or a gift that only a later version of the game knows. The record UNKNOWN stands for
/// it.
template <class Name>
Name ToKnown(Name name) {
  return engine::NameOf(name).empty() ? engine::Named<Name>("UNKNOWN") : name;
}

}  // namespace

DataRoot::DataRoot() = default;
DataRoot::DataRoot(const DataRoot&) = default;
DataRoot::DataRoot(DataRoot&&) noexcept = default;
DataRoot& DataRoot::operator=(const DataRoot&) = default;
DataRoot& DataRoot::operator=(DataRoot&&) noexcept = default;
DataRoot::~DataRoot() = default;

const DataAsset_Player& DataRoot::ItemOf(ItemName name) const {
  return Find(Player, &DataAsset_Player::ITEM_ID, ToKnown(name), "Player");
}

const DataAsset_PlayersAbility& DataRoot::AbilityOf(game::PlayersAbility name) const {
  return Find(PlayersAbility, &DataAsset_PlayersAbility::ABILITY_ID, name, "PlayerAbility");
}

const DataAsset_Enemy& DataRoot::EnemyOf(game::Enemy name) const {
  return Find(Enemy, &DataAsset_Enemy::ENEMY_ID, name, "Enemy");
}

const DataAsset_EnemysAbility& DataRoot::AbilityOf(game::EnemysAbility name) const {
  return Find(EnemysAbility, &DataAsset_EnemysAbility::ABILITY_ID, name, "EnemysAbility");
}

const DataAsset_Enchant& DataRoot::GiftOf(game::Gift name) const {
  return Find(Gifts, &DataAsset_Enchant::ENCHANT_ID, ToKnown(name), "Enchant");
}

const DataAsset_Stage& DataRoot::StageOf(Stage name) const {
  return Find(Stages, &DataAsset_Stage::STAGE_ID, name, "StageObject");
}

bool DataRoot::HasGround(Stage name, int x, int y) const {
  const auto stage = std::ranges::find(Stages, name, &DataAsset_Stage::STAGE_ID);
  if (stage == Stages.end()) return false;  // only a later version of the game has it
  return std::ranges::count(stage->FIELD.GROUND, DataAsset_Cell{x, y}) > 0;
}

const std::string& DataRoot::TextOf(TextID name) const {
  static const std::string none;
  if (name == TextID::NONE) return none;
  const auto found = std::ranges::find(TextTag, name, &DataAsset_TextTag::TEXT_ID);
  if (found != TextTag.end()) return found->Translated();
  engine::LogError("<!>OutRange:MessageText index :", name);
  return none;
}

template <class T, T Default>
T DataAsset_PerElement<T, Default>::Of(AttackElement element) const {
  switch (element) {
    case AttackElement::NONE: break;
    case AttackElement::SLASH: return SLASH;
    case AttackElement::BLOW: return BLOW;
    case AttackElement::THRUST: return THRUST;
    case AttackElement::BLADE: return BLADE;
    case AttackElement::SMASH: return SMASH;
    case AttackElement::RANGED: return ARROW;
  }
  return Default;
}
template struct DataAsset_PerElement<int, 100>;
template struct DataAsset_PerElement<bool, false>;

}  // namespace game
