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

/// How many were found, by whichever thread.
using Faults = std::atomic<int>;

/// A text file of the designers, and what is wrong with it.
class Source {
 public:
  Source(std::filesystem::path path, Faults& faults) : path_(std::move(path)), faults_(faults) {
    if (std::optional<engine::Toml> read = engine::ReadToml(path_)) {
      Data = *std::move(read);
    } else {
      ++faults_;
      Data.Value = engine::Toml::Table();
    }
  }

  /// `source.Fault(value.Line, "there is no item ", name)`
  template <class... Parts>
  void Fault(int line, const Parts&... parts) const {
    ++faults_;
    engine::LogError(path_.string(), ":", line, ": ", parts...);
  }
  std::string Name() const { return path_.stem().string(); }
  std::vector<std::string> Names(std::string_view section = {}) const;  ///< of what is written there, or in the file

  engine::Toml Data;

 private:
  std::filesystem::path path_;
  Faults& faults_;
};

/// What the designers mean by a name. `LENGTH` only counts the members, and what has a record is known by that.
template <class E>
std::optional<E> MemberOf(std::string_view name) {
  if (name == "LENGTH" || !engine::IsLearnt(engine::NamesOf<E>(), name)) return std::nullopt;
  return engine::MemberOf<E>(name);
}

/// From now on, these are the names that have a record.
template <class E>
void Learn(std::vector<std::string> names) {
  names.emplace_back("NONE");
  engine::Learn(engine::NamesOf<E>(), names);
}

/// The files of a folder in the order of their names.
std::vector<std::filesystem::path> FilesOf(const std::filesystem::path& folder);

/// The second half of reading: it makes the records, when the names of all of them are known.
using Making = std::function<void()>;

Making ReadBalance(DataRoot& root, const std::filesystem::path& folder, std::deque<Source>& families, Faults& faults);
Making ReadStages(DataRoot& root, const std::filesystem::path& folder, Faults& faults);
/// Texts stand in a file of their own, or in a family, beside what shows them; one language may have its own file.
Making ReadTexts(DataRoot& root, const std::filesystem::path& folder, const Source& texts,
                 const std::deque<Source>& families, Faults& faults);

}  // namespace game::load
