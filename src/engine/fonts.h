#pragma once

#include <cstdint>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace engine {

constexpr char32_t kUnreadable = 0xFFFD;

/// Takes the next letter from a text in UTF-8, which is not empty; `kUnreadable` for bytes that are none.
char32_t NextLetter(std::string_view& text);

/// The game's fonts: one for each way to write Han letters. What the preferred one lacks is taken from the others.
class Fonts {
 public:
  struct Glyph {
    int width = 0, height = 0;        // in pixels
    int left = 0, top = 0;            // from the pen's place to the upper left corner
    std::vector<std::uint8_t> cover;  // how much of each pixel, row by row: 0 to 255
  };

  static Fonts& Get();

  static bool Has(std::string_view name);  ///< "jp", "kr", "sc" or "tc"
  void Prefer(std::string_view name);      ///< one that it has

  struct Letter {
    int font;       // -1 when none has it
    float advance;  // to the next letter, in sizes
  };
  Letter Find(char32_t letter) const;

  float WidthOf(std::string_view line) const;  ///< in sizes

  /// The letter, or the dark line that is to show around it.
  Glyph Draw(int font, char32_t letter, int size, bool line) const;

 private:
  Fonts();
  ~Fonts();

  Letter Search(char32_t letter) const;

  struct Library;
  Library* library_;
  int preferred_ = 0;
  mutable std::unordered_map<char32_t, Letter> found_;
};

}  // namespace engine
