#pragma once

#include <algorithm>
#include <cstdint>
#include <unordered_map>
#include <vector>

namespace engine {

/// The letters in use, drawn side by side on one sheet. Its first pixels are full: plain shapes are painted with them.
class LetterSheet {
 public:
  static constexpr int kSmallest = 1024;  ///< pixels to a side

  struct Place {
    int x = 0, y = 0, width = 0, height = 0;
    int left = 0, top = 0;  // from the pen's place to the upper left corner
  };

  LetterSheet() { Clear(); }

  /// The letter, or the dark line around it; drawn when it is first needed.
  const Place& Find(int font, char32_t letter, int size, bool line);

  /// To be called before each picture, with its width. True when it has emptied the sheet, which was nearly full, or
  /// too small or large for such pictures.
  bool Tidy(float width);
  int Size() const { return size_; }

  /// How much of each pixel is covered, 0 to 255, row by row; only the rows that have letters.
  const std::vector<std::uint8_t>& Cover() const { return cover_; }

  /// The rows that changed since the last call, from `first` to before `end`.
  struct Rows {
    int first, end;
  };
  Rows TakeChanged();
  void MarkAllChanged() { changed_ = {0, static_cast<int>(cover_.size()) / size_}; }

 private:
  void Clear();

  int size_ = kSmallest;
  std::vector<std::uint8_t> cover_;
  std::unordered_map<std::uint64_t, Place> places_;
  int x_ = 0, y_ = 0, rowHeight_ = 0;  // where the next letter goes
  Rows changed_{};
};

}  // namespace engine
