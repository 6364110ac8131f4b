#include <algorithm>
#include <charconv>

#include "engine/enum.h"
#include "family.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "record_fields.h"

namespace DataAsset {

using engine::Toml;
using ENUM::PlayersAbility;

namespace {

/// The records of one kind in all families, bases among them.
class Shelf {
 public:
  Shelf(const Toml& fields, const char* kind) : kind_(kind), fields_(*fields.Find(kind)) {}

  void Take(const Source& family) {
    const Toml* const written = family.Data.Find(kind_);
    const Toml::Table* const table = written ? written->As<Toml::Table>() : nullptr;
    if (!table) return;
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
  template <class T, class Id, class Base>
  void Fill(std::vector<T>& to, Id Base::* /*id*/) {
    const FieldMap<T> map(fields_);
    for (Record& record : records_) {
      if (record.IsBase()) continue;
      if (MemberOf<Id>(record.Name)) {
        map.Fill(record, to.emplace_back());
      } else {
        record.File.Fault(record.Line, "there is no ", kind_, " ", record.Name);
      }
    }
  }

 private:
  const char* kind_;
  FieldList fields_;
  std::deque<Record> records_;
  std::unordered_map<std::string_view, Record*> places_;
};

/// What letting go gives, by percent of the charge. The first row is what an early release does: nothing.
void ReadHolds(const Record& record, FieldList::Special word, std::vector<PlayersAbility>& abilities,
               std::vector<int>& percents) {
  abilities.assign(1, PlayersAbility::NONE);
  percents.assign(1, 0);
  static const Toml::Table kNone;
  for (const auto& [name, percent] : record.Said(word, kNone)) {
    abilities.push_back(ToAbility(record, name, percent.Line));
    percents.push_back(percent.As<int>() ? *percent.As<int>() : 0);
  }
  constexpr std::size_t kRows = 6;
  abilities.resize(std::max(abilities.size(), kRows));
  percents.resize(std::max(percents.size(), kRows));
}

/// What a weapon can do follows from what its keys start, and what may follow that.
std::vector<PlayersAbility> ToAbilities(const DataAsset_Player& item, const Record& record, const Root& root) {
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

void CompleteItems(Shelf& shelf, Root& root) {
  for (DataAsset_Player& item : root.Player) {
    const Record& record = *shelf.Find(engine::NameOf(item.ITEM_ID));
    item.ITEM_CATEGORY = ENUM::TO_CATEGORY(item.ITEM_ID);
    if (ENUM::IS_EQUIPMENT(item.ITEM_CATEGORY) && item.ANIMATION_OBJECT.empty()) item.ANIMATION_OBJECT = record.Name;
    ReadHolds(record, FieldList::Holds, item.INPUT_OFF_HOLD_PER_ACTION, item.INPUT_OFF_HOLD_PER_VALUES);
    ReadHolds(record, FieldList::OnHolds, item.INPUT_ON_HOLD_PER_ACTION, item.INPUT_ON_HOLD_PER_VALUES);
    if (!record.Said(record.Fields().Find("HAS_ABILITY_ID"))) item.HAS_ABILITY_ID = ToAbilities(item, record, root);
  }
}

/// A way of thinking brings its attacks: "LOG: FALL_STAMP BIG_STAMP".
std::vector<ENUM::EnemysAbility> AttacksOf(const std::string& mind, const Source& kinds) {
  std::vector<ENUM::EnemysAbility> attacks;
  const Toml* const written = kinds.Data.Find("mind")->Find(mind);
  std::string beginning;
  for (const std::string_view word : Record::Words(written)) {
    if (word.ends_with(':')) {
      beginning = std::string(word.substr(0, word.size() - 1)) + "_";
    } else if (const auto attack = MemberOf<ENUM::EnemysAbility>(beginning + std::string(word))) {
      attacks.push_back(*attack);
    } else {
      kinds.Fault(written->Line, "there is no attack ", beginning, word);
    }
  }
  return attacks;
}

/// The draws for the weapon that a foe leaves. A draw comes several times over, as far as nine places go.
void ReadGifts(const Record& record, const Root& root, DataAsset_Enemy& foe) {
  static const Toml::List kNone;
  for (const Toml& draw : record.Said(FieldList::Gifts, kNone)) {
    std::vector<ENUM::Enchant> gifts;
    int cost = 0;
    for (const std::string_view word : Record::Words(&draw)) {
      const auto gift = MemberOf<ENUM::Enchant>(word);
      if (!gift) record.File.Fault(draw.Line, "there is no gift ", word);
      gifts.push_back(gift.value_or(ENUM::Enchant::NONE));
      cost += gift ? root.GetEnchant(*gift).SLOT_COST : 0;
    }
    auto& row = foe.DROP_ENCHANT_TABLE.emplace_back();
    const int times =
        std::clamp(record.Said(FieldList::Stack, 1), 1, std::max(1, STATIC::ENCHANT_SLOT / std::max(cost, 1)));
    for (std::size_t i = 0; i < std::min(row.size(), gifts.size() * static_cast<std::size_t>(times)); ++i) {
      row[i] = gifts[i % gifts.size()];
    }
  }
}

void CompleteFoes(Shelf& shelf, const Source& kinds, Root& root) {
  for (DataAsset_Enemy& foe : root.Enemy) {
    const Record& record = *shelf.Find(engine::NameOf(foe.ENEMY_ID));
    if (foe.ANIMATION_OBJECT.empty()) foe.ANIMATION_OBJECT = record.Name;
    if (foe.HAS_ABILITY_ID.empty()) foe.HAS_ABILITY_ID = AttacksOf(foe.AI_OBJECT, kinds);
    ReadGifts(record, root, foe);
  }
}

}  // namespace

void LoadBalance(Root& root, const std::filesystem::path& folder, int& faults) {
  const Source fields(folder / "fields.toml", faults);
  const Source kinds(folder / "kinds.toml", faults);
  if (faults > 0) return;
  std::deque<Source> families;
  Shelf items(fields.Data, "item"), abilities(fields.Data, "ability"), foes(fields.Data, "foe"),
      attacks(fields.Data, "attack"), gifts(fields.Data, "gift");
  for (const std::filesystem::path& file : FilesOf(folder / "families")) {
    const Source& family = families.emplace_back(file, faults);
    for (Shelf* const shelf : {&items, &abilities, &foes, &attacks, &gifts}) shelf->Take(family);
  }
  if (faults > 0) return;  // what is like something in a broken file has no fault of its own
  for (Shelf* const shelf : {&items, &abilities, &foes, &attacks, &gifts}) shelf->Inherit();
  items.Fill(root.Player, &DataAsset_Player::ITEM_ID);
  abilities.Fill(root.PlayersAbility, &DataAsset_PlayersAbility::ABILITY_ID);
  foes.Fill(root.Enemy, &DataAsset_Enemy::ENEMY_ID);
  attacks.Fill(root.EnemysAbility, &DataAsset_EnemysAbility::ABILITY_ID);
  gifts.Fill(root.Enchant, &DataAsset_Enchant::ENCHANT_ID);
  CompleteItems(items, root);
  if (root.Enchant.empty()) return;  // their file is damaged: there is nothing to draw from
  CompleteFoes(foes, kinds, root);
}

}  // namespace DataAsset
