#pragma once

#include <filesystem>

/// Looks whether a text below a folder was saved.
class Watch {
 public:
  explicit Watch(std::filesystem::path folder) : folder_(std::move(folder)), known_(Stamp()) {}

  bool Changed();  ///< true once, when nobody is writing any more
  void Forget();   ///< what was written until now is known

 private:
  std::size_t Stamp() const;

  std::filesystem::path folder_;
  std::size_t known_;
  bool waits_ = false;
};
