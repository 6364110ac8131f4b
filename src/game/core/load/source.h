#pragma once

#include <filesystem>
#include <vector>

#include "engine/enum.h"
#include "engine/log.h"
#include "engine/toml.h"
#include "game/forward.h"

namespace DataAsset {

/// A text file of the designers, and what is wrong with it.
class Source {
 public:
  Source(std::filesystem::path path, int& faults) : path_(std::move(path)), faults_(faults) {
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

  engine::Toml Data;

 private:
  std::filesystem::path path_;
  int& faults_;
};

/// What the designers mean by a name; `LENGTH` only counts the members.
template <class E>
std::optional<E> MemberOf(std::string_view name) {
  return name == "LENGTH" ? std::nullopt : engine::MemberOf<E>(name);
}

/// The files of a folder in the order of their names.
std::vector<std::filesystem::path> FilesOf(const std::filesystem::path& folder);

void LoadTexts(Root& root, const std::filesystem::path& folder, int& faults);
void LoadBalance(Root& root, const std::filesystem::path& folder, int& faults);
void LoadStages(Root& root, const std::filesystem::path& folder, int& faults);

}  // namespace DataAsset
