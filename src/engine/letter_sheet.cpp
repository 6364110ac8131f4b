#include "letter_sheet.h"

#include <algorithm>
#include <utility>

#include "fonts.h"

namespace engine {

namespace {
constexpr int kFull = 8;  // full pixels to each side: on a sheet of any size, plain shapes find their place among them
}

const LetterSheet::Place& LetterSheet::Find(int font, char32_t letter, int size, bool line) {
  const std::uint64_t key =
      std::uint64_t{letter} << 32 | static_cast<std::uint64_t>(size << 8 | font << 1 | (line ? 1 : 0));
  const auto [found, isNew] = places_.try_emplace(key);
  Place& place = found->second;
  if (!isNew) return place;

  const Fonts::Glyph glyph = Fonts::Get().Draw(font, letter, size, line);
  if (x_ + glyph.width + 1 > size_) {
    x_ = 0;
    y_ += rowHeight_ + 1;
    rowHeight_ = 0;
  }
  if (y_ + glyph.height > size_) return place;  // no room: it comes with the next picture
  place = {x_, y_, glyph.width, glyph.height, glyph.left, glyph.top};
  const int below = std::min(y_ + glyph.height + 1, size_);  // the empty row under a letter shows in its soft edge
  cover_.resize(std::max(cover_.size(), static_cast<std::size_t>(below * size_)));
  for (int row = 0; row < glyph.height; ++row) {
    std::copy_n(glyph.cover.begin() + row * glyph.width, glyph.width, cover_.begin() + (y_ + row) * size_ + x_);
  }
  changed_ = {std::min(changed_.first, y_), std::max(changed_.end, below)};
  x_ += glyph.width + 1;
  rowHeight_ = std::max(rowHeight_, glyph.height);
  return place;
}

bool LetterSheet::Tidy(float width) {
  const int size = kSmallest * (width <= 720 ? 1 : width <= 1440 ? 2 : 4);  // so a screen full of Han letters fits
  const bool hasRoom = y_ <= size_ * 3 / 4;
  if (std::exchange(size_, size) == size && hasRoom) return false;
  Clear();
  return true;
}

LetterSheet::Rows LetterSheet::TakeChanged() { return std::exchange(changed_, {size_, 0}); }

void LetterSheet::Clear() {
  cover_.assign(static_cast<std::size_t>((kFull + 1) * size_), 0);
  for (int row = 0; row < kFull; ++row) std::fill_n(cover_.begin() + row * size_, kFull, std::uint8_t{255});
  places_.clear();
  x_ = kFull + 1;
  y_ = 0;
  rowHeight_ = kFull;
  MarkAllChanged();
}

}  // namespace engine
