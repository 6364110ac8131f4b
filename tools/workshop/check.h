#pragma once

#include <filesystem>
#include <future>
#include <string>

/// Lets the checks of the texts look, beside the game, at what was written: they know the rules of the world, too.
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
