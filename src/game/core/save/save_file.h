#pragma once

#include <functional>
#include <string>
#include <vector>

#include "codec.h"
#include "engine/scribe.h"

namespace GameSystem::Singleton::BinarySaveData {

using SavePoint = engine::Scribe::Files;  ///< they are written together or not at all

/// False when it has failed. In haste that is known only later, from `Scribe::Now`.
bool Write(engine::Scribe& scribe, const SavePoint& point);
/// The file's bytes; nothing, and a line in the log, when there is none.
std::optional<std::string> FetchFile(engine::Scribe& scribe, const std::string& name);
void SetAside(const std::string& name, const std::string& fault);

/// One record and its file. The file is read when the record is first asked for, and written when something changed.
template <class Record>
class SaveFile {
 public:
  enum class Missing { Write, Remember };  ///< what becomes of a new record: a file at once, or with its first change

  SaveFile(engine::Scribe& scribe, std::string name, Missing missing = Missing::Write, const Record& fresh = {})
      : scribe_(scribe), name_(std::move(name)), missing_(missing), fresh_(fresh) {}

  /// Tells the record what the game holds now.
  std::function<void(Record&)> Live;

  const Record& CacheData() {
    if (!isLoaded_) Load();
    return cache_;
  }

  /// The record as it is now.
  void Save(SavePoint& point, bool alsoUnchanged = false) {
    Record now = CacheData();
    if (Live) Live(now);
    if (now == cache_ && !alsoUnchanged) return;
    cache_ = now;
    point[name_] = Codec::ToBytes(now);
  }
  /// This file alone.
  bool Save() {
    SavePoint point;
    Save(point);
    return Write(scribe_, point);
  }
  /// The record is read again: where the point cannot be written, the game goes on with the old one.
  void ClearSaveData(SavePoint& point) {
    point[name_] = Codec::ToBytes(fresh_);
    isLoaded_ = false;
  }
  bool ClearSaveData() {
    SavePoint point;
    ClearSaveData(point);
    return scribe_.WriteOrForget(point);
  }

 private:
  void Load();

  engine::Scribe& scribe_;
  std::string name_;
  Missing missing_;
  Record fresh_;
  Record cache_;  // what the scribe was last given
  bool isLoaded_ = false;
};

template <class Record>
void SaveFile<Record>::Load() {
  isLoaded_ = true;
  cache_ = fresh_;
  if (const std::optional<std::string> bytes = FetchFile(scribe_, name_)) {
    std::string fault;
    if (const std::optional<Record> record = Codec::ToRecord<Record>(*bytes, fault)) {
      cache_ = *record;
      return;
    }
    SetAside(name_, fault);
  }
  if (missing_ == Missing::Write) scribe_.Write({{name_, Codec::ToBytes(fresh_)}});
}

/// A row of equal records, with a file for each.
template <class Record, int Count>
class SaveSlots {
 public:
  /// `fresh(slot)` is what a new game begins with.
  template <class Fresh>
  SaveSlots(engine::Scribe& scribe, const std::string& name, const Fresh& fresh) : scribe_(scribe) {
    for (int slot = 0; slot < Count; ++slot) {
      files_.emplace_back(scribe, name + std::to_string(slot), SaveFile<Record>::Missing::Remember, fresh(slot));
    }
  }

  /// Tells the record of a slot what the game holds there now.
  void Live(const std::function<void(int slot, Record&)>& live) {
    for (int slot = 0; slot < Count; ++slot) {
      files_[static_cast<std::size_t>(slot)].Live = [live, slot](Record& record) { live(slot, record); };
    }
  }

  const Record& CacheData(int slot) { return files_[static_cast<std::size_t>(slot)].CacheData(); }

  void Save(SavePoint& point) {
    for (SaveFile<Record>& file : files_) file.Save(point);
  }
  /// These files alone.
  bool Save() {
    SavePoint point;
    Save(point);
    return Write(scribe_, point);
  }
  void ClearSaveData(SavePoint& point) {
    for (SaveFile<Record>& file : files_) file.ClearSaveData(point);
  }

 private:
  engine::Scribe& scribe_;
  std::vector<SaveFile<Record>> files_;
};

}  // namespace GameSystem::Singleton::BinarySaveData
