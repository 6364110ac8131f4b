#include "notice.h"

#include <algorithm>
#include <cstdio>

#include "engine/screen.h"

namespace {

constexpr float kLetters = 5;
constexpr float kWidth = 152;
constexpr std::size_t kMostLines = 30;

/// Breaks what is too long for the screen, at gaps if there are any.
std::string Wrapped(std::string_view text) {
  constexpr std::size_t kLine = 56;
  std::string lines;
  std::size_t count = 0;
  while (!text.empty() && ++count <= kMostLines) {
    std::size_t length = std::min(text.find('\n'), text.size());
    if (length > kLine) {
      const std::size_t gap = text.rfind(' ', kLine);
      length = gap == text.npos || gap == 0 ? kLine : gap;
    }
    lines.append(text.substr(0, length)).append("\n");
    text.remove_prefix(length);
    if (text.starts_with('\n') || text.starts_with(' ')) text.remove_prefix(1);
  }
  if (!lines.empty()) lines.pop_back();
  return lines;
}

}  // namespace

Notice::Notice()
    : Node(engine::Screen::Get().Interface),
      paper_(*this, {.Face = {29, 27, 38, 225}, .Cut = 3, .Line = 0.4f}, {}),
      label_(*this, kLetters, engine::Label::Align::Left) {
  Visible(false);
}

void Notice::Say(std::string_view text) {
  text_ = text;
  Visible(!text.empty());
  if (text.empty()) return;
  std::printf("%s\n", text_.c_str());
  std::fflush(stdout);
  label_.Text(Wrapped(text));
  const float height = label_.Extent().y;
  const float top = engine::Screen::Get().Interface.HalfHeight() - 30;
  paper_.Size({kWidth, height + 6});
  paper_.Place({0, top - height / 2});
  label_.Place({-kWidth / 2 + 4, top - kLetters});
}

void Notice::ToFront() { Parent(engine::Screen::Get().Interface); }
