#pragma once

#include <functional>
#include <string>
#include <vector>

#include "codec.h"
#include "engine/scribe.h"

namespace game::save {

using SavePoint = engine::Scribe::Files;  ///< they are written together or not at all

/// False when it has failed. In haste that is known only later, from `Scribe::Now`.
bool Write(engine::Scribe& scribe, const SavePoint& point);
/// The file's bytes; nothing, and a line in the log, when there is none.
std::optional<std::string> FetchFile(engine::Scribe& scribe, const std::string& name);
void SetAside(const std::string& name, const std::string& bytes, const std::string& fault);

enum class FileState { Sound, Missing, Damaged };  ///< of a file, when it was read

/// One record and its file, which is written when something changed.
template <class Record>
class SaveFile {
 public:
  SaveFile(engine::Scribe& scribe, std::string name, const Record& fresh = {})
      : scribe_(scribe), name_(std::move(name)), fresh_(fresh) {}

  /// Tells the record what the game holds now.
  std::function<void(Record&)> FillIn;

  const Record& CacheData() {
    if (!isLoaded_) Load();
    return cache_;
  }
  FileState Found() {
    CacheData();
    return found_;
  }

  void Put(SavePoint& point, const Record& record) {
    cache_ = record;
    point[name_] = ToBytes(cache_, rest_);
  }
  /// The record as it is now.
  void Save(SavePoint& point, bool alsoUnchanged = false) {
    Record now = CacheData();
    if (FillIn) FillIn(now);
    if (now != cache_ || alsoUnchanged) Put(point, now);
  }
  /// This file alone.
  bool Save() {
    SavePoint point;
    Save(point);
    return Write(scribe_, point);
  }
  /// The record is read again: where the point cannot be written, the game goes on with the old one.
  void Erase(SavePoint& point) {
    point[name_] = ToBytes(fresh_);
    isLoaded_ = false;
  }
  bool Erase() {
    SavePoint point;
    Erase(point);
    return scribe_.WriteOrForget(point);
  }

 private:
  void Load();

  engine::Scribe& scribe_;
  std::string name_;
  Record fresh_;
  Record cache_;                     // what the scribe was last given
  std::vector<UnknownMember> rest_;  // and what goes along with it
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

/// A row of equal records, with a file for each.
template <class Record, int Count>
class SaveSlots {
 public:
  /// `fresh(slot)` is what a new game begins with.
  template <class Fresh>
  SaveSlots(engine::Scribe& scribe, const std::string& name, const Fresh& fresh) : scribe_(scribe) {
    for (int slot = 0; slot < Count; ++slot) Files.emplace_back(scribe, name + std::to_string(slot), fresh(slot));
  }

  std::vector<SaveFile<Record>> Files;

  /// Tells the record of a slot what the game holds there now.
  void FillIn(const std::function<void(int slot, Record&)>& live) {
    for (int slot = 0; slot < Count; ++slot) {
      Files[static_cast<std::size_t>(slot)].FillIn = [live, slot](Record& record) { live(slot, record); };
    }
  }

  const Record& CacheData(int slot) { return Files[static_cast<std::size_t>(slot)].CacheData(); }

  void Save(SavePoint& point) {
    for (SaveFile<Record>& file : Files) file.Save(point);
  }
  /// These files alone.
  bool Save() {
    SavePoint point;
    Save(point);
    return Write(scribe_, point);
  }
  void Erase(SavePoint& point) {
    for (SaveFile<Record>& file : Files) file.Erase(point);
  }

 private:
  engine::Scribe& scribe_;
};

/// Equal records, as many as the game has at the time, with a file for each. Files that it needs no more are empty.
template <class Record>
class SaveList {
 public:
  SaveList(engine::Scribe& scribe, std::string name) : scribe_(scribe), name_(std::move(name)) {
    while (scribe_.Read(NextName())) Files.emplace_back(scribe_, NextName());
  }

  std::vector<SaveFile<Record>> Files;

  /// Tells all that the game holds now.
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
  /// These files alone.
  bool Save() {
    SavePoint point;
    Save(point);
    return Write(scribe_, point);
  }

 private:
  std::string NextName() const { return name_ + std::to_string(Files.size()); }

  engine::Scribe& scribe_;
  std::string name_;
};

}  // namespace game::save
