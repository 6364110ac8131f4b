/*
 * Prints a message in full in the terminal and shows it, wrapped and cut to a limit, on a sheet as
 * high as the text needs. `Say` measures and places everything, and `Draw` only fills the paper
 * from the stored height.
 */
#include "notice.h"

#include <cstdio>

#include "engine/canvas.h"
#include "engine/fonts.h"
#include "engine/screen.h"

namespace {

constexpr float kLetters = 5;
constexpr float kWidth = 156, kRim = 3.5f;
constexpr std::size_t kMostLines = 20;

/// Breaks what is too long for the paper, at gaps if there are any.
std::string Wrapped(std::string_view text) {
  // Widths are measured for letters of size 1 and scaled up; the rim is taken off on both sides.
  const auto fits = [](std::string_view line) {
    return engine::Fonts::Get().WidthOf(line) * kLetters <= kWidth - 2 * kRim;
  };
  std::string lines;
  for (std::size_t count = 0; !text.empty(); ++count) {
    // Asked only while text is left, so exactly twenty lines end without this note.
    if (count == kMostLines) return lines + "... and more in the terminal";
    std::string_view line = text.substr(0, text.find('\n'));
    while (!fits(line)) {
      const std::size_t gap = line.rfind(' ');
      // Without a gap one sign goes in each round. A gap at the very beginning does not count, as
      // cutting there would leave an empty line.
      line = line.substr(0, gap == line.npos || gap == 0 ? line.size() - 1 : gap);
    }
    lines.append(line).append("\n");
    text.remove_prefix(line.size());
    // Drops just the one break or gap where the line ended, so empty lines within the text stay.
    if (text.starts_with('\n') || text.starts_with(' ')) text.remove_prefix(1);
  }
  // Needs at least one line; `Say` returns before this for an empty text.
  lines.pop_back();
  return lines;
}

}  // namespace

Notice::Notice() : Node(engine::Screen::Get().Interface), label_(*this, kLetters, engine::Label::Align::Left) {
  Visible(false);
}

void Notice::Say(std::string_view text) {
  if (text.ends_with('\n')) text.remove_suffix(1);
  text_ = text;
  Visible(!text.empty());
  if (text.empty()) return;
  std::printf("%s\n", text_.c_str());
  std::fflush(stdout);
  label_.Text(Wrapped(text));
  height_ = label_.Extent().y + 2 * kRim;
  Place({0, 2 - engine::Screen::Get().Interface.HalfHeight()});
  label_.Place({kRim - kWidth / 2, height_ - kRim - kLetters / 2});
}

void Notice::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour) const {
  constexpr float kEdge = kWidth / 2, kCut = 3;  // two corners are cut, like those of the game's windows
  const engine::Shape paper{{{-kEdge, kCut},
                             {kCut - kEdge, 0},
                             {kEdge, 0},
                             {kEdge, height_ - kCut},
                             {kEdge - kCut, height_},
                             {-kEdge, height_}}};
  canvas.Fill(paper, engine::Colour{192, 183, 173, 255}, place);
  canvas.Fill(Grown(paper, -0.4f), engine::Colour{29, 27, 38, 255}, place);
}

void Notice::BringToFront() { Parent(engine::Screen::Get().Interface); }
