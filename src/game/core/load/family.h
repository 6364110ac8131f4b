#pragma once

#include <list>
#include <string_view>
#include <vector>

#include "data_file.h"

namespace game::load {

/// A field of a record, as a row of fields.toml describes it.
struct FieldRow {
  std::string_view Name;
  const engine::Toml* Default;
  std::string_view Word;       ///< a short name for it; it may be empty
  int Least = 0, Most = 9999;  ///< the limits of a number
};

/// The fields of one kind of record. Each has a place, by which its value is found in a `Record`. The special words,
/// which are no fields, have the places after them.
class FieldList {
 public:
  // `like` names records to inherit from, `kit` the weapon whose abilities it has. `holds` tells what letting go
  // starts, `on_holds` the same with the weapon drawn. `stack` is how often a dropped weapon has its `gifts`.
  enum Special { Like, Shots, Holds, OnHolds, Kit, Gifts, Stack, SpecialCount };

  FieldList(const DataFile& fields, std::string_view kind);

  int Find(std::string_view word) const;    ///< the place of a field or a special word; -1 when there is none
  int Needed(std::string_view name) const;  ///< the same; without such a field, fields.toml has a fault
  int Of(Special special) const { return Length() + special; }
  int Length() const { return static_cast<int>(rows_.size()); }
  int Count() const { return Of(SpecialCount); }  ///< with the special words
  const FieldRow& operator[](int place) const { return rows_[static_cast<std::size_t>(place)]; }

 private:
  const DataFile& file_;
  int line_ = 1;
  std::vector<FieldRow> rows_;
  std::unordered_map<std::string_view, int> places_;
};

/// What a family says about one item, enemy, ability or gift.
class Record {
 public:
  using Values = std::vector<const engine::Toml*>;  ///< by the places of the fields; null where nothing is written

  Record(const FieldList& fields, const DataFile& source, std::string_view name, const engine::Toml& written);

  const std::string_view Name;
  const DataFile& File;
  const engine::Toml& Written;

  /// The value of a field, which may be inherited. `Own` is only what is written in the record itself.
  const engine::Toml* Said(int place) const { return said_[static_cast<std::size_t>(place)]; }
  const engine::Toml* Said(std::string_view word) const { return At(said_, fields_.Needed(word)); }
  const engine::Toml* Own(std::string_view word) const { return At(own_, fields_.Needed(word)); }
  const engine::Toml* Said(FieldList::Special special) const { return Said(fields_.Of(special)); }
  template <class T>
  const T& Said(FieldList::Special special, const T& unless) const {
    const engine::Toml* const value = Said(special);
    const T* const held = value ? value->As<T>() : nullptr;
    return held ? *held : unless;
  }

  /// A base is only there to be inherited: the game gets no record of it. Its name begins with a small letter.
  bool IsBase() const { return IsBaseName(Name); }
  static bool IsBaseName(std::string_view name) { return !name.empty() && name[0] >= 'a'; }
  const FieldList& Fields() const { return fields_; }

  /// Inherits from the records that the word `like` names. `find(name)` returns a record or null.
  template <class Find>
  void Inherit(const Find& find) {
    if (state_ == State::Inherits) File.Fault(Written, Name, " is like itself");
    if (state_ != State::Written) return;
    state_ = State::Inherits;
    own_ = std::exchange(said_, Values(said_.size()));
    for (const std::string_view base : Words(own_[static_cast<std::size_t>(fields_.Of(FieldList::Like))])) {
      if (Record* const other = find(base)) {
        other->Inherit(find);
        Overlay(said_, other->said_);
      } else {
        File.Fault(Written, "there is no ", base, " to be like");
      }
    }
    Overlay(said_, own_);
    state_ = State::Done;
  }

  /// Puts the values of a table to the places of their fields. `on` and `off` name fields that hold a truth, and
  /// `REPEL = { SLASH = true }` means the field REPEL_SLASH; `*` there means all fields that begin so.
  void SpellOut(const engine::Toml& written, Values& values);

 private:
  enum class State { Written, Inherits, Done };

  static const engine::Toml* At(const Values& values, int place) {
    return place < 0 ? nullptr : values[static_cast<std::size_t>(place)];
  }
  static void Overlay(Values& values, const Values& with);
  void Say(Values& values, std::string_view word, const engine::Toml& value);

  const FieldList& fields_;
  Values said_, own_;
  std::list<engine::Toml> flags_;  // the values of the fields that `on` and `off` name
  State state_ = State::Written;
};

}  // namespace game::load
