#include "engine/fonts.h"

#include <gtest/gtest.h>

#include "engine/letter_sheet.h"

namespace engine {
namespace {

/// It takes 200 different letters, 7 units high, each with its dark line.
TEST(FontsTest, APageOfHanLettersFitsOnTheSheetOfAnyScreen) {
  for (const int width : {720, 1440, 2880}) {
    LetterSheet sheet;
    sheet.Tidy(static_cast<float>(width));
    int letters = 0;
    for (char32_t letter = 0x4E00; letters < 200; ++letter) {
      const int font = Fonts::Get().Find(letter).font;
      if (font < 0) continue;
      ++letters;
      for (const bool line : {true, false})
        ASSERT_GT(sheet.Find(font, letter, 7 * width / 160, line).width, 0) << width;
    }
  }
}

TEST(FontsTest, DamagedTextIsReadToItsEnd) {
  std::string_view text =
      "a\xe7\x81\xb0\xe7\x81"
      "b\xff";
  std::u32string letters;
  while (!text.empty()) letters += NextLetter(text);
  EXPECT_EQ(letters,
            U"a\u7070\uFFFD"
            U"b\uFFFD");
}

}  // namespace
}  // namespace engine
