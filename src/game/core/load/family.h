#pragma once

#include <list>
#include <string>
#include <string_view>
#include <vector>

#include "source.h"

namespace game::load {

/// One row of fields.toml: a field, what it holds unless said, its short word, and how far its numbers go.
struct FieldRow {
  std::string_view Name;
  const engine::Toml* Unless;
  std::string_view Word;
  int Least = 0, Most = 9999;
};

/// The fields of one kind of record, and the words that say more than one field.
class FieldList {
 public:
  enum Special { Like, Shots, Holds, OnHolds, Kit, Gifts, Stack, SpecialCount };

  FieldList(const Source& fields, std::string_view kind);

  /// The place of a field by its name or short word, or of a special word behind them; -1 for an unknown one.
  int Find(std::string_view word) const;
  int Of(Special special) const { return static_cast<int>(rows_.size()) + special; }
  int Count() const { return Of(SpecialCount); }
  const FieldRow& operator[](int place) const { return rows_[static_cast<std::size_t>(place)]; }
  int Length() const { return static_cast<int>(rows_.size()); }
  /// The place of a row that the program fills.
  int Needed(std::string_view name) const;

 private:
  const Source& file_;
  int line_ = 1;
  std::vector<FieldRow> rows_;
  std::unordered_map<std::string_view, int> places_;
};

/// What is written about one thing of a family: for each field the value that is said, or null.
class Record {
 public:
  using Values = std::vector<const engine::Toml*>;

  Record(const FieldList& fields, const Source& source, std::string_view name, const engine::Toml& written);

  const std::string_view Name;
  const Source& File;
  const int Line;

  /// Own, and what those say that it is like.
  const engine::Toml* Said(int place) const { return said_[static_cast<std::size_t>(place)]; }
  const engine::Toml* Own(int place) const { return own_[static_cast<std::size_t>(place)]; }
  const engine::Toml* Said(FieldList::Special special) const { return Said(fields_.Of(special)); }
  template <class T>
  const T& Said(FieldList::Special special, const T& unless) const {
    const engine::Toml* const value = Said(special);
    const T* const held = value ? value->As<T>() : nullptr;
    return held ? *held : unless;
  }

  /// For others to be like, and no record.
  bool IsBase() const { return IsBaseName(Name); }
  static bool IsBaseName(std::string_view name) { return !name.empty() && name[0] >= 'a'; }
  const FieldList& Fields() const { return fields_; }

  /// Takes over what the others say. `find(name)` is the record of that name and kind, or null.
  template <class Find>
  void Inherit(const Find& find) {
    if (state_ != State::Written) return;  // done, or a circle
    state_ = State::Inherits;
    own_ = std::exchange(said_, Values(said_.size()));
    for (const std::string_view base : Words(own_[static_cast<std::size_t>(fields_.Of(FieldList::Like))])) {
      if (Record* const other = find(base)) {
        other->Inherit(find);
        Overlay(said_, other->said_);
      } else {
        File.Fault(Line, "there is no ", base, " to be like");
      }
    }
    Overlay(said_, own_);
    state_ = State::Done;
  }

  /// A table of words, field by field: short words, `on` and `off`, and beginnings with a table of ends.
  void SpellOut(const engine::Toml& written, Values& values);

  static std::vector<std::string_view> Words(const engine::Toml* text);  ///< of a text; none without one

 private:
  enum class State { Written, Inherits, Done };

  static void Overlay(Values& values, const Values& with);
  void Say(Values& values, std::string_view word, const engine::Toml& value);

  const FieldList& fields_;
  Values said_, own_;
  std::list<engine::Toml> flags_;  // what `on` and `off` say
  State state_ = State::Written;
};

}  // namespace game::load
