#include <SDL_log.h>
#include <gtest/gtest.h>

#include <cstdio>

#include "engine/log.h"

namespace {

/// Every test begins with an empty log, and only one that fails shows how its log ends. One in which a window asked in
/// vain for a part fails.
class QuietLog : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override {
    SDL_LogSetAllPriority(SDL_LOG_PRIORITY_CRITICAL);
    engine::TakeLog();
  }
  void OnTestEnd(const testing::TestInfo& test) override {
    constexpr std::size_t kShown = 2000;
    const std::string log = engine::TakeLog();
    EXPECT_EQ(log.find("the layout lacks the part "), std::string::npos);
    if (!test.result()->Failed()) return;
    std::fputs(log.c_str() + (log.size() > kShown ? log.find('\n', log.size() - kShown) + 1 : 0), stdout);
  }
};

[[maybe_unused]] const bool kListens = (testing::UnitTest::GetInstance()->listeners().Append(new QuietLog), true);

}  // namespace
