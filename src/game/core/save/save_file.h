#pragma once

#include <functional>
#include <string>

#include "codec.h"

namespace GameSystem::Singleton::BinarySaveData {

/// One record and its file. The file is read when the record is first asked for, and written when something changed.
template <class Record>
class SaveFile {
 public:
  enum class Missing { Write, Remember };  ///< what becomes of a new record: a file at once, or with its first change

  explicit SaveFile(std::string name, Missing missing = Missing::Write, const Record& fresh = {})
      : name_(std::move(name)), missing_(missing), fresh_(fresh) {}

  /// Tells the record what the game holds now.
  std::function<void(Record&)> Live;

  const Record& CacheData() {
    if (!isLoaded_) Load();
    return cache_;
  }

  /// False when the file could not be written: the old one stays, and the next save tries again.
  bool Save() {
    Record now = CacheData();
    if (Live) Live(now);
    return (now == cache_ && isWritten_) || Write(now);
  }
  /// Writes also what did not change.
  bool Rewrite() {
    CacheData();
    isWritten_ = false;
    return Save();
  }
  bool ClearSaveData() {
    isLoaded_ = true;
    return Write(fresh_);
  }

 private:
  void Load();
  bool Write(const Record& record);

  std::string name_;
  Missing missing_;
  Record fresh_;
  Record cache_;
  bool isLoaded_ = false;
  bool isWritten_ = true;
};

/// The file's bytes; nothing, and a line in the log, when there is none.
std::optional<std::string> FetchFile(const std::string& name);
bool StoreFile(const std::string& name, const std::string& bytes);
void SetAside(const std::string& name, const std::string& fault);

template <class Record>
void SaveFile<Record>::Load() {
  isLoaded_ = true;
  cache_ = fresh_;
  if (const std::optional<std::string> bytes = FetchFile(name_)) {
    std::string fault;
    if (const std::optional<Record> record = Codec::ToRecord<Record>(*bytes, fault)) {
      cache_ = *record;
      return;
    }
    SetAside(name_, fault);
  }
  if (missing_ == Missing::Write) Write(fresh_);
}

template <class Record>
bool SaveFile<Record>::Write(const Record& record) {
  cache_ = record;
  isWritten_ = StoreFile(name_, Codec::ToBytes(record));
  return isWritten_;
}

/// A row of equal records, with a file for each.
template <class Record, int Count>
class SaveSlots {
 public:
  /// `fresh(slot)` is what a new game begins with.
  template <class Fresh>
  SaveSlots(const std::string& name, const Fresh& fresh) {
    for (int slot = 0; slot < Count; ++slot) {
      files_.emplace_back(name + std::to_string(slot), SaveFile<Record>::Missing::Remember, fresh(slot));
    }
  }

  /// Tells the record of a slot what the game holds there now.
  void Live(const std::function<void(int slot, Record&)>& live) {
    for (int slot = 0; slot < Count; ++slot) {
      files_[static_cast<std::size_t>(slot)].Live = [live, slot](Record& record) { live(slot, record); };
    }
  }

  const Record& CacheData(int slot) { return files_[static_cast<std::size_t>(slot)].CacheData(); }

  /// Writes the slots that changed. False when one could not be written.
  bool Save() {
    bool done = true;
    for (SaveFile<Record>& file : files_) done &= file.Save();
    return done;
  }
  bool ClearSaveData() {
    bool done = true;
    for (SaveFile<Record>& file : files_) done &= file.ClearSaveData();
    return done;
  }

 private:
  std::vector<SaveFile<Record>> files_;
};

}  // namespace GameSystem::Singleton::BinarySaveData
