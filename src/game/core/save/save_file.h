#pragma once

#include <functional>
#include <string>
#include <vector>

#include "codec.h"
#include "engine/scribe.h"

namespace game::save {

using SavePoint = engine::Scribe::Files;  ///< files that are written together or not at all

/// False when it has failed. While a `Scribe::Haste` lives, only `Scribe::Now` knows that.
bool Write(engine::Scribe& scribe, const SavePoint& point);
/// The file's bytes; nothing, and a line in the log, when there is no such file.
std::optional<std::string> FetchFile(engine::Scribe& scribe, const std::string& name);
/// Keeps a copy of a damaged file.
void SetAside(const std::string& name, const std::string& bytes, const std::string& fault);

enum class FileState { Sound, Missing, Damaged };  ///< of a file, when it was read

/// One record and its file.
template <class Record>
class SaveFile {
 public:
  /// `fresh` is the record of a new game.
  SaveFile(engine::Scribe& scribe, std::string name, const Record& fresh = {})
      : scribe_(scribe), name_(std::move(name)), fresh_(fresh) {}

  /// Writes the state of the game into the record. The owner of that state sets it.
  std::function<void(Record&)> FillIn;

  /// The record as it was last read or saved.
  const Record& CacheData() {
    if (!isLoaded_) Load();
    return cache_;
  }
  FileState Found() {
    CacheData();
    return found_;
  }

  /// The record counts as saved from now on: what a `Scribe` cannot write, it tries again with the next save point.
  void Put(SavePoint& point, const Record& record) {
    cache_ = record;
    point[name_] = ToBytes(cache_, rest_);
  }
  /// Adds the file to the save point if the record has changed.
  void Save(SavePoint& point, bool alsoUnchanged = false) {
    Record now = CacheData();
    if (FillIn) FillIn(now);
    if (now != cache_ || alsoUnchanged) Put(point, now);
  }
  /// This file alone: only for a record on which no other depends, like the collection.
  bool Save() {
    SavePoint point;
    Save(point);
    return Write(scribe_, point);
  }
  void Erase(SavePoint& point) {
    point[name_] = ToBytes(fresh_);
    isLoaded_ = false;  // it is read again: if the save point can't be written, the old record still counts
  }

 private:
  void Load();

  engine::Scribe& scribe_;
  std::string name_;
  Record fresh_;
  Record cache_;
  std::vector<UnknownMember> rest_;  // of the file; they are written again with the record
  FileState found_{};
  bool isLoaded_ = false;
};

template <class Record>
void SaveFile<Record>::Load() {
  isLoaded_ = true;
  cache_ = fresh_;
  found_ = FileState::Missing;
  rest_.clear();
  const std::optional<std::string> bytes = FetchFile(scribe_, name_);
  if (!bytes) return;
  std::string fault;
  if (const std::optional<Record> record = ToRecord<Record>(*bytes, fault, rest_)) {
    cache_ = *record;
    found_ = FileState::Sound;
  } else {
    found_ = FileState::Damaged;
    rest_.clear();
    SetAside(name_, *bytes, fault);
  }
}

/// A fixed number of equal records, with a file for each.
template <class Record, int Count>
class SaveSlots {
 public:
  /// `fresh(slot)` is the record of a new game.
  template <class Fresh>
  SaveSlots(engine::Scribe& scribe, const std::string& name, const Fresh& fresh) {
    for (int slot = 0; slot < Count; ++slot) Files.emplace_back(scribe, name + std::to_string(slot), fresh(slot));
  }

  std::vector<SaveFile<Record>> Files;

  /// Sets the function that writes the state of the game into the record of a slot.
  void FillIn(const std::function<void(int slot, Record&)>& fillSlot) {
    for (int slot = 0; slot < Count; ++slot) {
      Files[static_cast<std::size_t>(slot)].FillIn = [fillSlot, slot](Record& record) { fillSlot(slot, record); };
    }
  }
  const Record& CacheData(int slot) { return Files[static_cast<std::size_t>(slot)].CacheData(); }
};

/// Equal records in any number, with a file for each. When there are fewer than before, the last files hold empty
/// records.
template <class Record>
class SaveList {
 public:
  SaveList(engine::Scribe& scribe, std::string name) : scribe_(scribe), name_(std::move(name)) {
    while (scribe_.Read(NextName())) Files.emplace_back(scribe_, NextName());
  }

  std::vector<SaveFile<Record>> Files;

  /// Returns the state of the game as records. The owner of that state sets it.
  std::function<std::vector<Record>()> FillIn;

  void Save(SavePoint& point) {
    if (!FillIn) return;
    std::vector<Record> now = FillIn();
    while (Files.size() < now.size()) Files.emplace_back(scribe_, NextName());
    now.resize(Files.size());
    for (std::size_t i = 0; i < now.size(); ++i) {
      if (now[i] != Files[i].CacheData()) Files[i].Put(point, now[i]);
    }
  }

 private:
  std::string NextName() const { return name_ + std::to_string(Files.size()); }

  engine::Scribe& scribe_;
  std::string name_;
};

}  // namespace game::save
