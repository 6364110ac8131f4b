#include <SDL_log.h>
#include <gtest/gtest.h>

#include <cstdio>
#include <ranges>
#include <sstream>
#include <string>
#include <vector>

#include "engine/log.h"

namespace {

/// Every test begins with an empty log, and only one that fails shows the last warnings and errors in it. One in which
/// a window asked in vain for a part fails.
class QuietLog : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override {
    SDL_LogSetAllPriority(SDL_LOG_PRIORITY_CRITICAL);
    engine::TakeLog();
  }
  void OnTestEnd(const testing::TestInfo& test) override {
    constexpr std::size_t kShown = 20;
    const std::string log = engine::TakeLog();
    EXPECT_EQ(log.find("the layout lacks the part "), std::string::npos);
    if (!test.result()->Failed()) return;
    std::vector<std::string> lines;
    std::istringstream text(log);
    for (std::string line; std::getline(text, line);) {
      if (!line.starts_with("information: ")) lines.push_back(line);
    }
    for (const std::string& line : lines | std::views::reverse | std::views::take(kShown) | std::views::reverse) {
      std::puts(line.c_str());
    }
  }
};

[[maybe_unused]] const bool kListens = (testing::UnitTest::GetInstance()->listeners().Append(new QuietLog), true);

}  // namespace
