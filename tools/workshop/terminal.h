#pragma once

#include <string>
#include <vector>

/// The lines that are typed in the terminal where the program was started. Asking for them never waits.
class Terminal {
 public:
  std::vector<std::string> Lines();  ///< since the last call

 private:
  std::string typed_;
  bool closed_ = false;
};
