#pragma once

#include <string>
#include <vector>

/// What is typed where the program was started, line by line. Nobody waits for it.
class Terminal {
 public:
  std::vector<std::string> Lines();

 private:
  std::string typed_;
  bool closed_ = false;
};
