#include "watch.h"

#include <functional>
#include <string>
#include <utility>

bool Watch::Changed() {
  const std::size_t now = Stamp();
  if (now == known_) return std::exchange(waits_, false);
  known_ = now;
  waits_ = true;
  return false;
}

void Watch::Forget() {
  known_ = Stamp();
  waits_ = false;
}

/// Sums up which files there are and when each was written.
std::size_t Watch::Stamp() const {
  std::size_t sum = 0;
  std::error_code gone;  // while an editor replaces it
  for (const char* const part : {"art", "data", "sound", "stages", "texts"}) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder_ / part, gone)) {
      const std::string kind = entry.path().extension();
      if (kind != ".toml" && kind != ".txt" && kind != ".svg" && kind != ".ogg") continue;
      const auto time = static_cast<std::size_t>(entry.last_write_time(gone).time_since_epoch().count());
      sum += std::hash<std::string>()(entry.path().string() + std::to_string(time));
    }
  }
  return sum;
}
