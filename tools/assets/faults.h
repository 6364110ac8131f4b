#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/toml.h"

/// What is wrong in the assets, one line for each: file, line, and why.
class Faults {
 public:
  explicit Faults(std::filesystem::path assets);

  const std::filesystem::path Assets;

  void Add(const std::filesystem::path& file, int line, std::string_view why);
  /// Of what a family or a file of texts tells: `faults.Of("foe", "LOG_LV1_TYPE_WAIT", "too strong", "hp")` names the
  /// line where that word stands.
  void Of(std::string_view kind, std::string_view name, std::string_view why, std::string_view word = {});
  bool TakeLog(const std::string& where = {});  ///< the errors of the game itself; false when there were none

  const std::vector<std::string>& All() const { return all_; }

 private:
  struct Entry {
    const std::filesystem::path* File;
    const engine::Toml* Written;
  };

  std::map<std::filesystem::path, engine::Toml> files_;
  std::map<std::string, Entry, std::less<>> entries_;  // "foe LOG_LV1_TYPE_WAIT"
  std::vector<std::string> all_;
};
