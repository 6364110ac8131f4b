#include <SDL_log.h>
#include <gtest/gtest.h>

#include <cstdio>

#include "engine/log.h"

namespace {

/// Every test begins with an empty log, and only one that fails shows how its log ends.
class QuietLog : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override {
    SDL_LogSetAllPriority(SDL_LOG_PRIORITY_CRITICAL);
    engine::TakeLog();
  }
  void OnTestEnd(const testing::TestInfo& test) override {
    constexpr std::size_t kShown = 2000;
    if (!test.result()->Failed()) return;
    const std::string log = engine::TakeLog();
    std::fputs(log.c_str() + (log.size() > kShown ? log.find('\n', log.size() - kShown) + 1 : 0), stdout);
  }
};

[[maybe_unused]] const bool kListens = (testing::UnitTest::GetInstance()->listeners().Append(new QuietLog), true);

}  // namespace
