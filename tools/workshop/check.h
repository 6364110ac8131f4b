#pragma once

#include <filesystem>
#include <future>
#include <string>

/// Lets `assets` look, beside the game, at what was written: it walks through all stages and reads all texts.
class Check {
 public:
  explicit Check(std::filesystem::path assets) : assets_(std::move(assets)) {}

  void Start();        ///< when it is at work, once more after that
  std::string Take();  ///< what it has found, once; nothing while it works

 private:
  std::filesystem::path assets_;
  std::future<std::string> work_;
  bool again_ = false;
};
