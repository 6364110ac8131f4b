#pragma once

#include <functional>
#include <string>
#include <vector>

#include "codec.h"

namespace GameSystem::Singleton::BinarySaveData {

/// Files that change together. Wherever the program is ended, its next start finds all of them changed, or none.
///
/// Each is written beside the old one. Then a list of their names says that they count, and they take the old ones'
/// places.
class SavePoint {
 public:
  void Add(std::string name, std::string bytes, std::function<void()> onWritten);
  bool Write();  ///< false when it could not be done: the old files stay

  /// Ends a save point that counted already when it was cut off.
  static bool Finish();

 private:
  struct File {
    std::string Name;
    std::string Bytes;
    std::function<void()> OnWritten;
  };

  bool WriteTogether() const;

  std::vector<File> files_;
};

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

  /// The record as it is now. What could not be written is tried again the next time.
  void Save(SavePoint& point, bool alsoUnchanged = false) {
    Record now = CacheData();
    if (Live) Live(now);
    if (now == cache_ && isWritten_ && !alsoUnchanged) return;
    cache_ = now;
    isWritten_ = false;
    Add(point, now);
  }
  /// This file alone.
  bool Save() {
    SavePoint point;
    Save(point);
    return point.Write();
  }
  /// Where that fails the record stays as it is, too: the game goes on with it.
  void ClearSaveData(SavePoint& point) { Add(point, fresh_); }
  bool ClearSaveData() {
    SavePoint point;
    ClearSaveData(point);
    return point.Write();
  }

 private:
  void Load();
  void Add(SavePoint& point, const Record& record) {
    point.Add(name_, Codec::ToBytes(record), [this, record] {
      cache_ = record;
      isLoaded_ = isWritten_ = true;
    });
  }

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
  if (missing_ == Missing::Write) isWritten_ = StoreFile(name_, Codec::ToBytes(fresh_));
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

  void Save(SavePoint& point) {
    for (SaveFile<Record>& file : files_) file.Save(point);
  }
  /// These files alone.
  bool Save() {
    SavePoint point;
    Save(point);
    return point.Write();
  }
  void ClearSaveData(SavePoint& point) {
    for (SaveFile<Record>& file : files_) file.ClearSaveData(point);
  }

 private:
  std::vector<SaveFile<Record>> files_;
};

}  // namespace GameSystem::Singleton::BinarySaveData
