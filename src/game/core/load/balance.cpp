#include <algorithm>
#include <charconv>

#include "game/core/classify.h"
#include "game/core/kinds.h"
#include "game/enemy/behaviour/behaviour_kind.h"
#include "game/names/costume.h"
#include "game/names/enum_se.h"
#include "game/names/msg_board.h"
#include "game/names/trap.h"
#include "game/player/gifts/gift_row.h"
#include "record_fields.h"

namespace game::load {

using enemy::BehaviourKind;
using engine::Toml;

namespace {

/// The records of one kind in all families, bases among them.
class Shelf {
 public:
  Shelf(const Source& fields, const char* kind) : kind_(kind), fields_(fields, kind) {}

  void Take(const Source& family) {
    const Toml* const written = family.Data.Find(kind_);
    if (!written) return;
    const Toml::Table* const table = written->As<Toml::Table>();
    if (!table) return family.Fault(written->Line, kind_, " is no table");
    for (const auto& [name, entry] : *table) {
      if (Find(name)) family.Fault(entry.Line, name, " is written twice");
      records_.emplace_back(fields_, family, name, entry);
      places_.emplace(name, &records_.back());
    }
  }
  void Inherit() {
    for (Record& record : records_) record.Inherit([&](std::string_view name) { return Find(name); });
  }
  Record* Find(std::string_view name) const {
    const auto found = places_.find(name);
    return found == places_.end() ? nullptr : found->second;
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
  const Record& RecordOf(std::size_t index) const { return *made_[index]; }  ///< of what was made of it

 private:
  const char* kind_;
  FieldList fields_;
  std::deque<Record> records_;
  std::unordered_map<std::string_view, Record*> places_;
  std::vector<const Record*> made_;
};

/// What letting go gives, by percent of the charge. The first row is what an early release does: nothing.
void ReadHolds(const Record& record, FieldList::Special word, std::vector<PlayersAbility>& abilities,
               std::vector<int>& percents) {
  abilities.assign(1, PlayersAbility::NONE);
  percents.assign(1, 0);
  for (const auto& [name, percent] : engine::All<Toml::Table>(record.Said(word))) {
    const int share = percent.As<int>() ? *percent.As<int>() : 0;
    if (share <= percents.back() || share > 100) record.File.Fault(percent.Line, name, " is no later share of 100");
    abilities.push_back(ToAbility(record, name, percent.Line));
    percents.push_back(share);
  }
  constexpr std::size_t kRows = 6;
  abilities.resize(std::max(abilities.size(), kRows));
  percents.resize(std::max(percents.size(), kRows));
}

/// What a weapon can do follows from what its keys start, and what may follow that.
std::vector<PlayersAbility> AbilitiesOf(const DataAsset_Player& item, const Record& record, const DataRoot& root) {
  const auto find = [&](PlayersAbility name) {
    const auto found = std::ranges::find(root.PlayersAbility, name, &DataAsset_PlayersAbility::ABILITY_ID);
    return found == root.PlayersAbility.end() ? nullptr : &*found;
  };
  std::vector<PlayersAbility> all;
  const auto add = [&](PlayersAbility name) {
    if (std::ranges::find(all, name) == all.end()) all.push_back(name);
  };
  EachField(const_cast<DataAsset_Player&>(item), [&](std::string_view field, auto& value) {
    if (!field.starts_with("INPUT_")) return;
    if constexpr (std::is_same_v<std::decay_t<decltype(value)>, PlayersAbility>) add(value);
    if constexpr (std::is_same_v<std::decay_t<decltype(value)>, std::vector<PlayersAbility>>) {
      for (const PlayersAbility name : value) add(name);
    }
  });
  const PlayersAbility walk = ToAbility(record, "BladeWalkSlash", record.Line);
  add(find(walk) ? walk : PlayersAbility::BladeWalkSlash);
  for (std::size_t i = 0; i < all.size(); ++i) {  // it grows while it is read: a combo may open others
    if (const DataAsset_PlayersAbility* const ability = find(all[i])) {
      for (const PlayersAbility next : {ability->COMBO_CLICK, ability->COMBO_LFLICK, ability->COMBO_RFLICK}) add(next);
    }
  }
  std::erase_if(all, [](PlayersAbility name) { return name <= PlayersAbility::PRIMARY_INDEX_END; });
  return all;
}

void CompleteItems(const Shelf& shelf, DataRoot& root) {
  for (std::size_t i = 0; i < root.Player.size(); ++i) {
    DataAsset_Player& item = root.Player[i];
    const Record& record = shelf.RecordOf(i);
    if (item.ITEM_CATEGORY == ItemCategory::NONE) record.File.Fault(record.Line, record.Name, " tells no category");
    if (item.Tastes("green") && item.GROWS.empty()) {  // then out of it grows what bears it
      const auto plant = std::ranges::find(root.Enemy, item.ITEM_ID, &DataAsset_Enemy::DROP_ITEM_ID);
      if (plant != root.Enemy.end()) item.GROWS = {plant->ENEMY_ID};
    }
    if (!item.GROWS.empty() && !record.Said(record.Fields().Needed("soil"))) item.SOIL = -1;
    if (item.LOTS_WILD.empty() && !item.LOTS.empty()) {
      item.LOTS_WILD = item.LOTS;
      item.LOTS_WILD[0] = 0;  // it has that gift
    }
    if (IsEquipment(item.ITEM_CATEGORY) && item.ANIMATION_OBJECT.empty()) item.ANIMATION_OBJECT = record.Name;
    ReadHolds(record, FieldList::Holds, item.INPUT_OFF_HOLD_PER_ACTION, item.INPUT_OFF_HOLD_PER_VALUES);
    ReadHolds(record, FieldList::OnHolds, item.INPUT_ON_HOLD_PER_ACTION, item.INPUT_ON_HOLD_PER_VALUES);
    const int has = record.Fields().Find("HAS_ABILITY_ID");
    if (has < 0 || !record.Said(has)) item.HAS_ABILITY_ID = AbilitiesOf(item, record, root);
  }
}

/// The ways of thinking, from all families, with the attacks that each brings: "LOG: FALL_STAMP BIG_STAMP".
class Minds {
 public:
  void Take(const Source& family) {
    const Toml* const written = family.Data.Find("mind");
    const Toml::Table* const table = written ? written->As<Toml::Table>() : nullptr;
    if (!table) return;
    for (const auto& [name, attacks] : *table) {
      if (!attacks.As<std::string>()) family.Fault(attacks.Line, name, " tells no attacks");
      if (!BehaviourKind::Find(name)) family.Fault(attacks.Line, "nobody in the program thinks like ", name);
      if (!minds_.try_emplace(name, &family, &attacks).second) family.Fault(attacks.Line, name, " is written twice");
    }
  }
  std::vector<EnemysAbility> AttacksOf(const DataAsset_Enemy& foe, const Record& record) const {
    std::vector<EnemysAbility> attacks;
    const auto mind = minds_.find(foe.AI_OBJECT);
    if (mind == minds_.end()) {
      if (!foe.AI_OBJECT.empty()) record.File.Fault(record.Line, record.Name, ": there is no mind ", foe.AI_OBJECT);
      return attacks;
    }
    std::string beginning;
    for (const std::string_view word : Record::Words(mind->second.second)) {
      if (word.ends_with(':')) {
        beginning = std::string(word.substr(0, word.size() - 1)) + "_";
      } else if (const auto attack = MemberOf<EnemysAbility>(beginning + std::string(word))) {
        attacks.push_back(*attack);
      } else {
        mind->second.first->Fault(mind->second.second->Line, "there is no attack ", beginning, word);
      }
    }
    return attacks;
  }

 private:
  std::unordered_map<std::string_view, std::pair<const Source*, const Toml*>> minds_;
};

/// The draws for the weapon that a foe leaves. A draw comes several times over, as far as nine places go.
void ReadGifts(const Record& record, const DataRoot& root, DataAsset_Enemy& foe) {
  for (const Toml& draw : engine::All<Toml::List>(record.Said(FieldList::Gifts))) {
    std::vector<Gift> gifts;
    int cost = 0;
    for (const std::string_view word : Record::Words(&draw)) {
      const auto gift = word == "NONE" ? std::nullopt : MemberOf<Gift>(word);
      if (!gift) record.File.Fault(draw.Line, "there is no gift ", word);
      gifts.push_back(gift.value_or(Gift::NONE));
      cost += gift ? root.GiftOf(*gift).SLOT_COST : 0;
    }
    auto& row = foe.DROP_ENCHANT_TABLE.emplace_back();
    const int times = std::clamp(record.Said(FieldList::Stack, 1), 1, std::max(1, kGiftSlots / std::max(cost, 1)));
    for (std::size_t i = 0; i < std::min(row.size(), gifts.size() * static_cast<std::size_t>(times)); ++i) {
      row[i] = gifts[i % gifts.size()];
    }
  }
}

void CompleteFoes(const Shelf& shelf, const Minds& minds, DataRoot& root) {
  for (std::size_t i = 0; i < root.Enemy.size(); ++i) {
    DataAsset_Enemy& foe = root.Enemy[i];
    const Record& record = shelf.RecordOf(i);
    if (foe.ANIMATION_OBJECT.empty()) foe.ANIMATION_OBJECT = record.Name;
    if (IsBarricade(foe.ENEMY_ID)) foe.PLANT = foe.ENEMY_ID;
    const bool isThing = foe.IS_FIXED_OBJECT && !foe.IS_SOOTY && !foe.IS_FISH;
    if (isThing && !IsBarricade(foe.ENEMY_ID) && !IsCoffer(foe.ENEMY_ID)) {
      record.File.Fault(record.Line, record.Name, " stands in the way: its name begins with BARRICADE_ or COFFER_");
    }
    if (foe.HAS_ABILITY_ID.empty()) foe.HAS_ABILITY_ID = minds.AttacksOf(foe, record);
    ReadGifts(record, root, foe);
  }
}

/// The records of all families bear names; steps, guard and parry have none.
void LearnNames(const std::deque<Source>& families) {
  const auto names = [&families](const char* kind) {
    std::vector<std::string> all;
    for (const Source& family : families) std::ranges::move(family.Names(kind), std::back_inserter(all));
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

void Make(DataRoot& root, const Source& fields, const Source& kinds, const std::deque<Source>& families,
          const Faults& faults) {
  Shelf items(fields, "item"), abilities(fields, "ability"), foes(fields, "foe"), attacks(fields, "attack"),
      gifts(fields, "gift");
  if (faults > 0) return;  // with a damaged list of words, everything would be unknown
  Minds minds;
  for (const Source& family : families) {
    for (const auto& [section, value] : *family.Data.As<Toml::Table>()) {
      static constexpr std::string_view kSections[] = {"idea", "mind",   "item", "ability",
                                                       "foe",  "attack", "gift", "text"};
      if (std::ranges::find(kSections, section) == std::end(kSections)) {
        family.Fault(value.Line, "a family has no ", section);
      }
    }
    for (Shelf* const shelf : {&items, &abilities, &foes, &attacks, &gifts}) shelf->Take(family);
    minds.Take(family);
  }
  if (faults > 0) return;  // what is like a damaged record has no fault of its own
  for (Shelf* const shelf : {&items, &abilities, &foes, &attacks, &gifts}) shelf->Inherit();
  items.Fill(root.Player);
  abilities.Fill(root.PlayersAbility);
  foes.Fill(root.Enemy);
  attacks.Fill(root.EnemysAbility);
  gifts.Fill(root.Gifts);
  ReadKinds(kinds);
  for (std::size_t i = 0; i < root.Gifts.size(); ++i) {
    player::ReadGiftRow(root.Gifts[i].ENCHANT_ID, gifts.RecordOf(i));
  }
  for (std::size_t i = 0; i < root.PlayersAbility.size(); ++i) {
    const Record& record = abilities.RecordOf(i);
    if (root.PlayersAbility[i].SHOT.empty()) record.File.Fault(record.Line, record.Name, " needs a shot");
  }
  CompleteItems(items, root);
  CompleteFoes(foes, minds, root);
}

}  // namespace

Making ReadBalance(DataRoot& root, const std::filesystem::path& folder, std::deque<Source>& families, Faults& faults) {
  const auto fields = std::make_shared<Source>(folder / "fields.toml", faults);
  const auto kinds = std::make_shared<Source>(folder / "kinds.toml", faults);
  for (const std::filesystem::path& file : FilesOf(folder / "families")) families.emplace_back(file, faults);
  LearnNames(families);
  Learn<MsgBoard>(kinds->Names("board"));
  return [&root, &families, &faults, fields, kinds] { Make(root, *fields, *kinds, families, faults); };
}

}  // namespace game::load
