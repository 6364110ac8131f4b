#include "family.h"

#include <cstdlib>

namespace game::load {

using engine::Toml;

/// "number -9..9" limits a number. Without limits, the row keeps its own.
static void ReadRange(const Toml& kind, FieldRow& row) {
  const std::string* const text = kind.As<std::string>();
  const std::size_t dots = text ? text->find("..") : std::string::npos;
  if (dots == std::string::npos) return;
  row.Least = std::atoi(text->c_str() + text->rfind(' ', dots) + 1);
  row.Most = std::atoi(text->c_str() + dots + 2);
}

FieldList::FieldList(const DataFile& fields, std::string_view kind) : file_(fields) {
  const Toml* const section = fields.Data.Find(kind);
  if (section) line_ = section->Line;
  for (const auto& [name, row] : engine::All<Toml::Table>(section)) {
    const Toml::List* const columns = row.As<Toml::List>();
    const std::string* const word = columns && columns->size() == 3 ? (*columns)[2].As<std::string>() : nullptr;
    if (!columns || columns->size() != (word ? 3 : 2)) {
      fields.Fault(row.Line, name, " is [what it holds, its value unless said, a short word if it has one]");
      continue;
    }
    places_[name] = Length();
    rows_.push_back({name, &(*columns)[1], word ? std::string_view(*word) : std::string_view()});
    ReadRange((*columns)[0], rows_.back());
    if (word) places_[*word] = Length() - 1;
  }
  // In the order of `Special`.
  static constexpr std::string_view kSpecial[] = {"like", "shots", "holds", "on_holds", "kit", "gifts", "stack"};
  for (int i = 0; i < SpecialCount; ++i) places_[kSpecial[i]] = Length() + i;
}

int FieldList::Find(std::string_view word) const {
  const auto found = places_.find(word);
  return found == places_.end() ? -1 : found->second;
}

int FieldList::Needed(std::string_view name) const {
  const int place = Find(name);
  if (place < 0) file_.Fault(line_, "the row ", name, " is missing below");
  return place;
}

Record::Record(const FieldList& fields, const DataFile& source, std::string_view name, const Toml& written)
    : Name(name), File(source), Written(written), fields_(fields), said_(static_cast<std::size_t>(fields.Count())) {
  SpellOut(written, said_);
}

void Record::SpellOut(const Toml& written, Values& values) {
  const Toml::Table* const table = written.As<Toml::Table>();
  if (!table) return File.Fault(written, Name, " is no table");
  for (const auto& [word, value] : *table) {
    const Toml::Table* const ends = value.As<Toml::Table>();
    if (word == "on" || word == "off") {
      const Toml& flag = flags_.emplace_back(word == "on", value.Line, value.File);
      for (const std::string_view name : Words(&value)) Say(values, name, flag);
    } else if (ends && word != "holds" && word != "on_holds") {  // those two are tables themselves
      const std::string beginning = word + "_";
      if (const Toml* const all = value.Find("*")) {
        for (int i = 0; i < fields_.Length(); ++i) {
          if (fields_[i].Name.starts_with(beginning)) values[static_cast<std::size_t>(i)] = all;
        }
      }
      for (const auto& [end, part] : *ends) {
        if (end != "*") Say(values, beginning + end, part);
      }
    } else {
      Say(values, word, value);
    }
  }
}

void Record::Say(Values& values, std::string_view word, const Toml& value) {
  if (const int place = fields_.Find(word); place >= 0) {
    values[static_cast<std::size_t>(place)] = &value;
  } else {
    File.Fault(value, Name, ": unknown word \"", word, "\"");
  }
}

void Record::Overlay(Values& values, const Values& with) {
  for (std::size_t i = 0; i < values.size(); ++i) {
    if (with[i]) values[i] = with[i];
  }
}

std::vector<std::string_view> Words(std::string_view text) {
  std::vector<std::string_view> words;
  while (!text.empty()) {
    const std::size_t end = std::min(text.find_first_of(" \n"), text.size());
    if (end > 0) words.push_back(text.substr(0, end));
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  return words;
}

std::vector<std::string_view> Words(const Toml* value) {
  const std::string* const text = value ? value->As<std::string>() : nullptr;
  return text ? Words(*text) : std::vector<std::string_view>();
}

}  // namespace game::load
