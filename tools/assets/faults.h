#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/toml.h"

/// A list of what is wrong in the assets: "FILE:LINE: why".
class Faults {
 public:
  explicit Faults(std::filesystem::path assets);

  const std::filesystem::path Assets;

  void Add(const std::filesystem::path& file, int line, std::string_view why);
  /// `faults.Of("foe", "LOG_LV1_TYPE_WAIT", "too strong", "hp")` finds the line in which the record of that foe tells
  /// "hp".
  void Of(std::string_view kind, std::string_view name, std::string_view why, std::string_view word = {});
  /// Adds the errors in the game's log, each behind the text `where`; false when there are none.
  bool TakeLog(const std::string& where = {});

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
