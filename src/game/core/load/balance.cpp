#include <algorithm>
#include <functional>

#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/core/kinds.h"
#include "game/enemy/behaviour/behaviour_kind.h"
#include "game/names/combat.h"
#include "game/names/costume.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/msg_board.h"
#include "game/names/text_id.h"
#include "game/names/trap.h"
#include "game/player/gifts/gift_row.h"
#include "record_fields.h"

namespace game::load {

using enemy::BehaviourKind;
using engine::Toml;

namespace {

/// All records of one kind, from all families.
class RecordSet {
 public:
  RecordSet(const DataFile& fields, const char* kind) : kind_(kind), fields_(fields, kind) {}

  void Read(const DataFile& family) {
    const Toml* const written = family.Data.Find(kind_);
    if (!written) return;
    const Toml::Table* const table = written->As<Toml::Table>();
    if (!table) return family.Fault(written->Line, kind_, " is no table");
    for (const auto& [name, entry] : *table) {
      if (Find(name)) family.Fault(entry.Line, name, " is written twice");
      records_.emplace_back(fields_, family, name, entry);
      byName_.emplace(name, &records_.back());
    }
  }
  void Inherit() {
    for (Record& record : records_) record.Inherit([&](std::string_view name) { return Find(name); });
  }
  Record* Find(std::string_view name) const {
    const auto found = byName_.find(name);
    return found == byName_.end() ? nullptr : found->second;
  }

  /// Makes the game's records, in the order in which they are written.
  template <class T>
  void Fill(std::vector<T>& to) {
    const FieldMap<T> map(fields_);
    for (Record& record : records_) {
      if (record.IsBase()) continue;
      map.Fill(record, to.emplace_back());
      made_.push_back(&record);
    }
  }
  const Record& SourceOf(std::size_t index) const { return *made_[index]; }  ///< what the game's record was made of

 private:
  const char* kind_;
  FieldList fields_;
  std::deque<Record> records_;
  std::unordered_map<std::string_view, Record*> byName_;
  std::vector<const Record*> made_;
};

/// Which ability starts when the player lets go, and from which percentage of the full charge on. The first row is for
/// a release that comes too early: nothing starts.
void ReadHolds(const Record& record, FieldList::Special word, std::vector<PlayersAbility>& abilities,
               std::vector<int>& percents) {
  abilities.assign(1, PlayersAbility::NONE);
  percents.assign(1, 0);
  for (const auto& [name, percent] : engine::All<Toml::Table>(record.Said(word))) {
    const int from = percent.As<int>() ? *percent.As<int>() : 0;
    if (from <= percents.back() || from > 100) record.File.Fault(percent, name, " is no later share of 100");
    abilities.push_back(ToAbility(record, name, percent));
    percents.push_back(from);
  }
  constexpr std::size_t kRows = 6;  // of a `player::HoldList`
  if (abilities.size() > kRows) record.File.Fault(*record.Said(word), record.Name, " has more than five holds");
  abilities.resize(kRows);
  percents.resize(kRows);
}

/// A weapon has the abilities that its touches start, its slash from an enemy's blade, and what can follow in a combo.
std::vector<PlayersAbility> AbilitiesOf(DataAsset_Player& item, const Record& record, const DataRoot& root) {
  std::vector<PlayersAbility> all;
  const auto add = [&](PlayersAbility name) {
    if (std::ranges::find(all, name) == all.end()) all.push_back(name);
  };
  EachField(item, [&](std::string_view field, auto& value) {
    if (!field.starts_with("INPUT_")) return;
    if constexpr (std::is_same_v<std::decay_t<decltype(value)>, PlayersAbility>) add(value);
    if constexpr (std::is_same_v<std::decay_t<decltype(value)>, std::vector<PlayersAbility>>) {
      for (const PlayersAbility name : value) add(name);
    }
  });
  add(ToAbility(record, "BladeWalkSlash", record.Written));
  for (std::size_t i = 0; i < all.size(); ++i) {  // `add` makes `all` longer meanwhile
    const auto ability = std::ranges::find(root.PlayersAbility, all[i], &DataAsset_PlayersAbility::ABILITY_ID);
    if (ability == root.PlayersAbility.end()) continue;  // a step, a guard or a parry
    for (const PlayersAbility next : {ability->COMBO_CLICK, ability->COMBO_LFLICK, ability->COMBO_RFLICK}) add(next);
  }
  std::erase_if(all, std::not_fn(HasRecord));
  return all;
}

/// Fills the members of items that depend on other records.
void CompleteItems(const RecordSet& records, DataRoot& root) {
  for (std::size_t i = 0; i < root.Player.size(); ++i) {
    DataAsset_Player& item = root.Player[i];
    const Record& record = records.SourceOf(i);
    if (item.ITEM_CATEGORY == ItemCategory::NONE) record.File.Fault(record.Written, record.Name, " tells no category");
    if (item.Tastes("green") && item.GROWS.empty()) {  // a vegetable grows into the plant that drops it
      const auto plant = std::ranges::find(root.Enemy, item.ITEM_ID, &DataAsset_Enemy::DROP_ITEM_ID);
      if (plant != root.Enemy.end()) item.GROWS = {plant->ENEMY_ID};
    }
    if (!item.GROWS.empty() && !record.Said("soil")) item.SOIL = -1;
    if (item.LOTS_WILD.empty() && !item.LOTS.empty()) {
      item.LOTS_WILD = item.LOTS;
      item.LOTS_WILD[0] = 0;  // that is CROPS_OVER_GROW, which a wild crop has already
    }
    if (IsEquipment(item.ITEM_CATEGORY) && item.ANIMATION_OBJECT.empty()) item.ANIMATION_OBJECT = record.Name;
    ReadHolds(record, FieldList::Holds, item.INPUT_OFF_HOLD_PER_ACTION, item.INPUT_OFF_HOLD_PER_VALUES);
    ReadHolds(record, FieldList::OnHolds, item.INPUT_ON_HOLD_PER_ACTION, item.INPUT_ON_HOLD_PER_VALUES);
    if (!record.Said("has")) item.HAS_ABILITY_ID = AbilitiesOf(item, record, root);
  }
}

/// The behaviours of enemies, from all families, with the attacks of each: "LOG: FALL_STAMP BIG_STAMP" means
/// LOG_FALL_STAMP and LOG_BIG_STAMP.
class Minds {
 public:
  void Read(const DataFile& family) {
    const Toml* const written = family.Data.Find("mind");
    const Toml::Table* const table = written ? written->As<Toml::Table>() : nullptr;
    if (!table) return;
    for (const auto& [name, attacks] : *table) {
      if (!attacks.As<std::string>()) family.Fault(attacks.Line, name, " tells no attacks");
      if (!BehaviourKind::Find(name)) family.Fault(attacks.Line, "nobody in the program thinks like ", name);
      if (!minds_.try_emplace(name, &family, &attacks).second) family.Fault(attacks.Line, name, " is written twice");
    }
  }
  std::vector<EnemysAbility> AttacksOf(const DataAsset_Enemy& enemy, const Record& record) const {
    std::vector<EnemysAbility> attacks;
    const auto mind = minds_.find(enemy.AI_OBJECT);
    if (mind == minds_.end()) {
      if (!enemy.AI_OBJECT.empty())
        record.File.Fault(record.Written, record.Name, ": there is no mind ", enemy.AI_OBJECT);
      return attacks;
    }
    const auto& [family, text] = mind->second;
    std::string beginning;
    for (const std::string_view word : Words(text)) {
      if (word.ends_with(':')) {
        beginning = std::string(word.substr(0, word.size() - 1)) + "_";
      } else if (const auto attack = MemberOf<EnemysAbility>(beginning + std::string(word))) {
        attacks.push_back(*attack);
      } else {
        family->Fault(text->Line, "there is no attack ", beginning, word);
      }
    }
    return attacks;
  }

 private:
  std::unordered_map<std::string_view, std::pair<const DataFile*, const Toml*>> minds_;
};

/// The sets of gifts of which a dropped weapon gets one. Each is repeated as often as `stack` says and the nine places
/// of a weapon allow.
void ReadGifts(const Record& record, const DataRoot& root, DataAsset_Enemy& enemy) {
  for (const Toml& set : engine::All<Toml::List>(record.Said(FieldList::Gifts))) {
    std::vector<Gift> gifts;
    int cost = 0;
    for (const std::string_view word : Words(&set)) {
      const auto gift = word == "NONE" ? std::nullopt : MemberOf<Gift>(word);
      if (!gift) record.File.Fault(set, "there is no gift ", word);
      gifts.push_back(gift.value_or(Gift::NONE));
      cost += gift ? root.GiftOf(*gift).SLOT_COST : 0;
    }
    auto& row = enemy.DROP_ENCHANT_TABLE.emplace_back();
    const int times = std::clamp(record.Said(FieldList::Stack, 1), 1, std::max(1, kGiftSlots / std::max(cost, 1)));
    for (std::size_t i = 0; i < std::min(row.size(), gifts.size() * static_cast<std::size_t>(times)); ++i) {
      row[i] = gifts[i % gifts.size()];
    }
  }
}

/// Fills the members of enemies that depend on other records.
void CompleteEnemies(const RecordSet& records, const Minds& minds, DataRoot& root) {
  for (std::size_t i = 0; i < root.Enemy.size(); ++i) {
    DataAsset_Enemy& enemy = root.Enemy[i];
    const Record& record = records.SourceOf(i);
    if (enemy.ANIMATION_OBJECT.empty()) enemy.ANIMATION_OBJECT = record.Name;
    if (IsBarricade(enemy.ENEMY_ID)) enemy.PLANT = enemy.ENEMY_ID;                    // it comes up again as itself
    const bool isThing = enemy.IS_FIXED_OBJECT && !enemy.IS_SOOTY && !enemy.IS_FISH;  // rules know it by its name
    if (isThing && !IsBarricade(enemy.ENEMY_ID) && !IsCoffer(enemy.ENEMY_ID)) {
      record.File.Fault(record.Written, record.Name, " stands in the way: its name begins with BARRICADE_ or COFFER_");
    }
    if (enemy.HAS_ABILITY_ID.empty()) enemy.HAS_ABILITY_ID = minds.AttacksOf(enemy, record);
    ReadGifts(record, root, enemy);
  }
}

/// The names of all records. Steps, guard and parry have no record, and are added.
void LearnNames(const std::deque<DataFile>& families) {
  const auto names = [&families](const char* kind) {
    std::vector<std::string> all;
    for (const DataFile& family : families) std::ranges::move(family.Names(kind), std::back_inserter(all));
    std::erase_if(all, Record::IsBaseName);
    return all;
  };
  std::vector<std::string> abilities = names("ability");
  for (int ability = 1; ability < static_cast<int>(PlayersAbility::PRIMARY_INDEX_END); ++ability) {
    abilities.emplace_back(engine::NameOf(static_cast<PlayersAbility>(ability)));
  }
  Learn<PlayersAbility>(std::move(abilities));
  Learn<ItemName>(names("item"));
  Learn<Enemy>(names("foe"));
  Learn<EnemysAbility>(names("attack"));
  Learn<Gift>(names("gift"));
}

void Make(DataRoot& root, const DataFile& fields, const DataFile& kinds, const std::deque<DataFile>& families,
          const Faults& faults) {
  RecordSet items(fields, "item"), abilities(fields, "ability"), enemies(fields, "foe"), attacks(fields, "attack"),
      gifts(fields, "gift");
  if (faults > 0) return;  // a fault in fields.toml would make each word in the families unknown
  Minds minds;
  for (const DataFile& family : families) {
    for (const auto& [section, value] : *family.Data.As<Toml::Table>()) {
      static constexpr std::string_view kSections[] = {"idea", "mind",   "item", "ability",
                                                       "foe",  "attack", "gift", "text"};  // ideas are for readers
      if (std::ranges::find(kSections, section) == std::end(kSections)) {
        family.Fault(value.Line, "a family has no ", section);
      }
    }
    for (RecordSet* const records : {&items, &abilities, &enemies, &attacks, &gifts}) records->Read(family);
    minds.Read(family);
  }
  if (faults > 0) return;  // else each record that inherits a fault would be reported, too
  for (RecordSet* const records : {&items, &abilities, &enemies, &attacks, &gifts}) records->Inherit();
  items.Fill(root.Player);
  abilities.Fill(root.PlayersAbility);
  enemies.Fill(root.Enemy);
  attacks.Fill(root.EnemysAbility);
  gifts.Fill(root.Gifts);
  ReadKinds(kinds);
  for (std::size_t i = 0; i < root.Gifts.size(); ++i) {
    player::ReadGiftRow(root.Gifts[i].ENCHANT_ID, gifts.SourceOf(i));
  }
  for (std::size_t i = 0; i < root.PlayersAbility.size(); ++i) {
    const Record& record = abilities.SourceOf(i);
    if (root.PlayersAbility[i].SHOT.empty()) record.File.Fault(record.Written, record.Name, " needs a shot");
  }
  CompleteItems(items, root);
  CompleteEnemies(enemies, minds, root);
}

}  // namespace

MakeRecords ReadBalance(DataRoot& root, const std::filesystem::path& folder, std::deque<DataFile>& families,
                        Faults& faults) {
  const auto fields = std::make_shared<DataFile>(folder / "fields.toml", faults);
  const auto kinds = std::make_shared<DataFile>(folder / "kinds.toml", faults);
  for (const std::filesystem::path& file : FilesOf(folder / "families")) families.emplace_back(file, faults);
  LearnNames(families);
  Learn<MsgBoard>(kinds->Names("board"));
  return [&root, &families, &faults, fields, kinds] { Make(root, *fields, *kinds, families, faults); };
}

}  // namespace game::load
