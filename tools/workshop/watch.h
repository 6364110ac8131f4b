#pragma once

#include <filesystem>

/// Finds out whether a file below a folder was saved.
class Watch {
 public:
  explicit Watch(std::filesystem::path folder) : folder_(std::move(folder)), known_(Stamp()) {}

  bool Changed();  ///< true once for each change, as soon as two looks in a row find the same
  void Forget();   ///< all changes until now

 private:
  std::size_t Stamp() const;

  std::filesystem::path folder_;
  std::size_t known_;   // the stamp of the last look
  bool waits_ = false;  // a change was seen and is still to be told
};
