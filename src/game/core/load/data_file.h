#pragma once

#include <atomic>
#include <deque>
#include <filesystem>
#include <functional>
#include <vector>

#include "engine/learnt_names.h"
#include "engine/log.h"
#include "engine/toml.h"
#include "game/forward.h"

namespace game::load {

/// How many faults the files have.
using Faults = std::atomic<int>;

class DataFile {
 public:
  DataFile(std::filesystem::path path, Faults& faults) : path_(std::move(path)), faults_(faults) {
    if (std::optional<engine::Toml> read = engine::ReadToml(path_)) {
      Data = *std::move(read);
    } else {
      ++faults_;
      Data = {engine::Toml::Table(), 1, &path_};
    }
  }
  DataFile(const DataFile&) = delete;  // its values refer to it

  /// Logs a fault: `source.Fault(value, "there is no item ", name)`. An inherited value may stand in another file.
  template <class... Parts>
  void Fault(const engine::Toml& value, const Parts&... parts) const {
    ++faults_;
    engine::LogError(value.File->string(), ":", value.Line, ": ", parts...);
  }
  template <class... Parts>
  void Fault(int line, const Parts&... parts) const {
    Fault(engine::Toml{{}, line, &path_}, parts...);
  }
  std::string Name() const { return path_.stem().string(); }
  /// The names of all entries of the section, or of the file.
  std::vector<std::string> Names(std::string_view section = {}) const;

  engine::Toml Data;

 private:
  std::filesystem::path path_;
  Faults& faults_;
};

/// The enumerator of a name that has a record. `LENGTH` only counts the names.
template <class E>
std::optional<E> MemberOf(std::string_view name) {
  if (name == "LENGTH" || !engine::IsLearnt(engine::NamesOf<E>(), name)) return std::nullopt;
  return engine::MemberOf<E>(name);
}

/// The same, also for a name whose record is not read yet: tests read some files alone.
template <class E>
E ToId(std::string_view name) {
  return engine::MemberOf<E>(name).value_or(engine::Named<E>(name));
}

/// From now on, these are the names of `E` that have a record.
template <class E>
void Learn(std::vector<std::string> names) {
  names.emplace_back("NONE");
  engine::Learn(engine::NamesOf<E>(), names);
}

/// The words of a text, with spaces or line ends between them.
std::vector<std::string_view> Words(std::string_view text);
std::vector<std::string_view> Words(const engine::Toml* value);  ///< none when it holds no text

/// The .toml files of a folder in the order of their names.
std::vector<std::filesystem::path> FilesOf(const std::filesystem::path& folder);

/// Data is read in two steps, because records name each other. `Read...` reads the files and learns all names. The
/// function that it returns makes the records.
using MakeRecords = std::function<void()>;

/// A family is a file of records that belong together, like a weapon, the enemies that bear it, and their abilities.
MakeRecords ReadBalance(DataRoot& root, const std::filesystem::path& folder, std::deque<DataFile>& families,
                        Faults& faults);
MakeRecords ReadStages(DataRoot& root, const std::filesystem::path& folder, Faults& faults);
/// Texts are in texts.toml or in a family. A language may have a file of its own, like PT.toml.
MakeRecords ReadTexts(DataRoot& root, const std::filesystem::path& folder, const DataFile& texts,
                      const std::deque<DataFile>& families, Faults& faults);

}  // namespace game::load
