#pragma once

#include <filesystem>
#include <future>
#include <string>

/// Runs the program `assets`, which checks all stages and texts, while the game goes on.
class Check {
 public:
  explicit Check(std::filesystem::path assets) : assets_(std::move(assets)) {}

  void Start();        ///< or, while it runs, begins again afterwards
  std::string Take();  ///< the faults that it has found, once; "" while it runs

 private:
  std::filesystem::path assets_;
  std::future<std::string> work_;
  bool again_ = false;
};
