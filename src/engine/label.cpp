#include "label.h"

#include <algorithm>

#include "canvas.h"
#include "fonts.h"

namespace engine {

namespace {

/// Calls `use` with every line, from above.
template <class Use>
void ForLines(std::string_view text, Use use) {
  while (true) {
    const std::size_t end = text.find('\n');
    use(text.substr(0, end));
    if (end == text.npos) return;
    text.remove_prefix(end + 1);
  }
}

}  // namespace

Label::Label(Node& parent, float size, Align align, Point place) : Node(parent, place), size_(size), align_(align) {}

Point Label::Extent() const {
  float width = 0, lines = 0;
  ForLines(text_, [&](std::string_view line) {
    width = std::max(width, Fonts::Get().WidthOf(line));
    ++lines;
  });
  return Point{width, 1 + (lines - 1) * lineSpacing_} * size_;
}

void Label::Draw(Canvas& canvas, const Matrix& place, Colour tint) const {
  constexpr float kMiddle = 0.36f;  // of the size: from the line that letters stand on to the middle of capitals
  Point at{0, -kMiddle * size_};
  const float anchor = align_ == Align::Left ? 0 : align_ == Align::Middle ? 0.5f : 1;
  ForLines(text_, [&](std::string_view line) {
    canvas.Write(line, size_, place * Matrix{.place = at}, anchor, tint,
                 Fade(outline_, static_cast<float>(tint.a) / 255));
    at.y -= size_ * lineSpacing_;
  });
}

}  // namespace engine
