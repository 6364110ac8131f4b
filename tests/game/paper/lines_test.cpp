#include "game/paper/lines.h"

#include <gtest/gtest.h>

#include "engine/log.h"

namespace paper {

TEST(Lines, ReadWordsNumbersAndPairs) {
  std::vector<std::string> seen;
  ReadLines(
      "# a comment\n"
      "\n"
      "pic Heart -70.5,0  heart tone=#ff8800 # ember\n"
      "  text \"two words\" 62x15.6",
      "test", [&](const Line& line) {
        if (line.Indent == 0) {
          EXPECT_EQ(line.Words.size(), 5);
          EXPECT_EQ(line[2].Numbers(','), (std::vector{-70.5f, 0.f}));
          EXPECT_EQ(line[4].Key(), "tone");
          EXPECT_EQ(line[4].Value(), "#ff8800");
        } else {
          EXPECT_EQ(line[1], "\"two words\"");
          EXPECT_EQ(line[2].Numbers('x'), (std::vector{62.f, 15.6f}));
        }
        seen.emplace_back(line[0]);
      });
  EXPECT_EQ(seen, (std::vector<std::string>{"pic", "text"}));
}

TEST(Lines, NameTheLineOfAFaultAndGoOn) {
  engine::TakeLog();
  float sum = 0;
  ReadLines("1\none\n\n2\n3 \"open\n", "test.txt", [&](const Line& line) { sum += line[0].Number(); });
  EXPECT_EQ(sum, 3);
  EXPECT_EQ(engine::TakeLog(),
            "error: test.txt:2: \"one\" is no number\n"
            "error: test.txt:5: a quotation has no end\n");
}

}  // namespace paper
