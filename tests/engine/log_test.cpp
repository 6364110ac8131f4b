#include "engine/log.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(LogTest, TellsWhatWasWrittenSinceTheLastTime) {
  LogWarning("NotFoundClip: ", std::string("BGM_000"), " ", 12);
  EXPECT_EQ(TakeLog(), "warning: NotFoundClip: BGM_000 12\n");
  for (int i = 0; i < 20'000; ++i) LogError("again ", i % 2);
  const std::string log = TakeLog();
  EXPECT_LT(log.size(), 200'000u);
  EXPECT_TRUE(log.starts_with("error: again ") && log.ends_with("error: again 1\n"));
}

}  // namespace
}  // namespace engine
