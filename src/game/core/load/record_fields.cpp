#include "record_fields.h"

#include <algorithm>

#include "game/names/enum_se.h"
#include "game/names/hit_effect.h"
#include "game/sound/recordings.h"

namespace game::load {

FIELDS(DataAsset_Shot, RANGE_X, RANGE_Y, VALUE, TRIGGER_FRAME, LANDING_FRAME, VISUALIZE_MARKER, VISUALIZE_BAR,
       SHOOT_EFFECT_ID, SHOOT_SOUND_ID, ONDAMAGE_EFFECT_ID, ONDAMAGE_SOUND_ID)

using engine::Toml;

namespace {

/// The short word for each member of a shot, in their order.
struct ShotWord {
  const char* Word;
  bool IsOnce = false;  ///< of several shots that are fired together, only the first has it
};
constexpr ShotWord kShotWords[] = {{"x"},         {"y"},     {"harm"},        {"fired"}, {"lands"},      {"mark"},
                                   {"bar", true}, {"flies"}, {"sound", true}, {"wound"}, {"wound_sound"}};
constexpr const char* kColumns[] = {"x", "harm", "fired", "lands"};

}  // namespace

PlayersAbility ToAbility(const Record& record, const std::string& name, const engine::Toml& at) {
  const std::string kit = record.Said(FieldList::Kit, std::string(record.Name.substr(0, record.Name.find('_'))));
  if (const auto own = MemberOf<PlayersAbility>(kit + "_" + name)) return *own;
  const auto other = MemberOf<PlayersAbility>(name);
  if (!other) record.File.Fault(at, "there is no ability ", name);
  return other.value_or(PlayersAbility::NONE);
}

void CheckRange(const Record& record, const FieldRow& row, const Toml& value) {
  const int* const number = value.As<int>();
  if (!number || (*number >= row.Least && *number <= row.Most)) return;
  record.File.Fault(value, record.Name, ": ", row.Name, " goes from ", row.Least, " to ", row.Most);
}

std::string Told(const Record& record, const Toml& value) {
  std::string word;
  return Put(record, value, word) && !word.empty() ? word : "this";
}

bool Put(const Record&, const Toml& value, int& to) {
  const int* const number = value.As<int>();
  if (number) to = *number;
  return number != nullptr;
}

bool Put(const Record&, const Toml& value, bool& to) {
  const bool* const truth = value.As<bool>();
  if (truth) to = *truth;
  return truth != nullptr;
}

/// "*" stands for the record's own name.
bool Put(const Record& record, const Toml& value, std::string& to) {
  const std::string* const text = value.As<std::string>();
  if (!text) return false;
  to = *text;
  if (const std::size_t star = to.find('*'); star != to.npos) to.replace(star, 1, record.Name);
  return true;
}

bool Put(const Record&, const Toml& value, engine::Colour& to) {
  const std::string* const text = value.As<std::string>();
  if (text && !text->empty()) to = engine::ReadColour(text->c_str());
  return text != nullptr;
}

bool Put(const Record& record, const Toml& value, PlayersAbility& to) {
  std::string name;
  if (!Put(record, value, name)) return false;
  to = ToAbility(record, name, value);
  return true;
}

bool Put(const Record& record, const Toml& value, EnumSE& to) {
  std::string name;
  const std::optional<EnumSE> sound = Put(record, value, name) ? sound::FindEffect(name) : std::nullopt;
  to = sound.value_or(EnumSE::NONE);
  return sound.has_value();
}

void ReadShots(Record& record, std::vector<DataAsset_Shot>& shots) {
  const FieldList& fields = record.Fields();
  const auto at = [&](const char* word) { return static_cast<std::size_t>(fields.Find(word)); };
  for (const Toml& row : engine::All<Toml::List>(record.Said(FieldList::Shots))) {
    for (const char* const column : kColumns) {
      if (fields.Find(column) < 0) return record.File.Fault(row, "fields.toml lacks a shot's \"", column, "\"");
    }
    const Toml::List& parts = engine::All<Toml::List>(&row);
    std::vector<const Toml*> numbers;
    for (const Toml& part : parts) {
      if (part.As<int>()) numbers.push_back(&part);
    }
    if (numbers.size() != 3 && numbers.size() != 4) {
      record.File.Fault(row, record.Name, ": a shot is [x, harm, lands] or [x, harm, fired, lands]");
      continue;
    }
    const Toml frameBefore{*numbers.back()->As<int>() - 1, row.Line, row.File};
    if (numbers.size() == 3) numbers.insert(numbers.begin() + 2, &frameBefore);  // it lands a frame after it is fired
    Record::Values own(static_cast<std::size_t>(fields.Count()));
    for (std::size_t i = 0; i < numbers.size(); ++i) own[at(kColumns[i])] = numbers[i];
    for (const Toml& part : parts) {
      if (!part.As<int>()) record.SpellOut(part, own);
    }
    int fired = 0;
    Put(record, *own[at("fired")], fired);
    const bool isTogether = std::ranges::find(shots, fired, &DataAsset_Shot::TRIGGER_FRAME) != shots.end();
    const ShotWord* next = kShotWords;
    EachField(shots.emplace_back(), [&](std::string_view name, auto& to) {
      const ShotWord* const word = next++;
      const int place = fields.Find(word->Word);
      if (place < 0) return;  // an enemy's shot has no `mark`
      const Toml* said = own[static_cast<std::size_t>(place)];
      if (!said && !(word->IsOnce && isTogether)) said = record.Said(place);
      const FieldRow& field = fields[place];
      const Toml& value = said ? *said : *field.Default;
      if (!Put(record, value, to)) record.File.Fault(row, record.Name, ": ", Told(record, value), " is no ", name);
      if (said) CheckRange(record, field, *said);
    });
  }
  constexpr std::size_t kMost = 10;  // a `GunList` has so many guns
  if (shots.size() > kMost) record.File.Fault(record.Written, record.Name, " has more than ten shots");
}

}  // namespace game::load
