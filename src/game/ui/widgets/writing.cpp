#include "writing.h"

#include <algorithm>
#include <cctype>
#include <cstdio>

#include "game/core/data_asset_root.h"
#include "game/names/text_id.h"
#include "game/paper/kit.h"

namespace game::ui {

using engine::Point;

constexpr engine::Colour kPaper{247, 235, 218, 255};

/// Writes full-width signs (U+FF01 to U+FF5E) as plain ones, with a gap where the wide sign had one of its own.
/// Punctuation behind Chinese and Japanese words keeps its width.
static std::string Narrow(std::string_view text) {
  std::string narrow;
  narrow.reserve(text.size());
  for (std::size_t i = 0; i < text.size(); ++i) {
    const auto byte = [&](std::size_t at) { return static_cast<unsigned char>(text[std::min(at, text.size() - 1)]); };
    const int sign = byte(i) == 0xEF ? (byte(i + 1) & 0x3F) << 6 | (byte(i + 2) & 0x3F) : 0;
    const auto plain = static_cast<char>(sign - 0xF01 + '!');
    const bool wantsGap = !narrow.empty() && narrow.back() != ' ' && narrow.back() != '\n';  // before a bracket
    const bool behindWord = i >= 3 && byte(i - 3) >= 0xE3 && byte(i - 3) <= 0xE9;            // U+3000 to U+9FFF
    if (sign >= 0xF01 && sign <= 0xF5E && !(behindWord && std::string_view(",;:!?").find(plain) != text.npos)) {
      const bool behindLetter = (!narrow.empty() && std::isalpha(static_cast<unsigned char>(narrow.back()))) ||
                                (i >= 2 && byte(i - 2) == 0xC3);  // ß, é and their like
      if (plain == '(' ? wantsGap : behindLetter && (plain == '+' || plain == '-')) narrow += ' ';
      narrow += plain;
      if (plain == ':') narrow += ' ';
      i += 2;
    } else {
      if (text[i] == '(' && wantsGap) narrow += ' ';
      narrow += text[i];
    }
  }
  return narrow;
}

static engine::Label::Align AlignOf(const LayoutPart& part) {
  if (part.Says("left")) return engine::Label::Align::Left;
  return part.Says("right") ? engine::Label::Align::Right : engine::Label::Align::Middle;
}

Text::Text(engine::Node& parent, const LayoutPart& part, Point place)
    : Label(parent, part.Size.y, AlignOf(part), place), align_(AlignOf(part)), room_(part.Size.x) {
  Tint(kPaper);
  for (const std::string& word : part.Words) {
    if (word != "left" && word != "right") Tint(Layout::Get().ColourOf(word));
  }
  Alpha(part.Number("alpha", 100) / 100);
  if (part.Number("line", 0) <= 0) Outline({0, 0, 0, 0});
  LineSpacing(part.Number("lead", 1.27f));
  if (part.Text != TextID::NONE) Write(part.Text);
}

void Text::Write(std::string_view text) {
  Label::Text(Narrow(text));
  Squeeze();
}

void Text::Write(TextID text) { Write(Layout::Get().Data.TextOf(text)); }

void Text::Room(float room) {
  room_ = room;
  Squeeze();
}

void Text::Sized(float size) {
  size_ = size;
  Squeeze();
}

float Text::Width() const { return Extent().x * Scale().x; }

engine::Box Text::Ink() const {
  constexpr float kHalf = 0.4f;  // from the middle of a line to the top of its letters, as a share of their size
  const Point all = Extent();
  const float left = align_ == Align::Left ? 0 : align_ == Align::Middle ? -all.x / 2 : -all.x;
  return {left, Size() * (1 - kHalf) - all.y, left + all.x, Size() * kHalf};
}

void Text::Squeeze() {
  const float wide = Extent().x;
  Scale(Point{wide > room_ && room_ > 0 ? room_ / wide : 1, 1} * size_);
}

Digits::Digits(engine::Node& parent, const LayoutPart& part, Point place)
    : Node(parent, place),
      height_(part.Numbers.at(0)),
      step_(part.Number("step", height_ * 0.8f)),
      fromRight_(part.Says("right")) {}

void Digits::Write(int number) {
  digits_.clear();
  for (const char digit : std::to_string(number)) {
    digits_.push_back(paper::Kit::Get().Picture(std::string("digit-") + digit, "flat=#f7ebda line=0.65"));
  }
}

void Digits::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const {
  const float size = height_ / 6;  // the kit's digits are 6 high and 4 wide
  float x = fromRight_ ? -(step_ * static_cast<float>(digits_.size() - 1) + 4 * size) : 0;
  for (const engine::Picture* digit : digits_) {
    digit->Draw(canvas, place * engine::Matrix::At({x, height_ / 2}, 0, {size, size}), tint);
    x += step_;
  }
}

Pic::Pic(engine::Node& parent, const LayoutPart& part, Point place)
    : Sprite(parent, nullptr, place),
      middle_(place),
      box_(part.Size),
      size_(part.Numbers.empty() ? 1 : part.Numbers[0]),
      turn_(part.Numbers.size() > 1 ? part.Numbers[1] : 0) {
  for (const auto& [key, value] : part.Options) {
    if (key == "line") {
      tones_[key] = value;
    } else if (key != "step" && key != "over" && key != "alpha") {
      Tone(key, Layout::Get().ColourOf(value));
    }
  }
  Alpha(part.Number("alpha", 100) / 100);
  if (!part.Words.empty()) Show(part.Words[0]);
}

/// Its colours and its dark line, as the kit reads them: "glow=#e8512d line=.5".
std::string Pic::Look() const {
  std::string words;
  for (const auto& [tone, value] : tones_) {
    if (!words.empty()) words += ' ';
    words += tone + '=' + value;
  }
  return words;
}

void Pic::Show(std::string_view sprite) {
  sprite_ = sprite;
  Picture(paper::Kit::Get().Picture(sprite, Look()));
  Fit();
}

void Pic::ShowItem(std::string_view icon) {
  sprite_.clear();
  Picture(paper::Kit::Get().Icon("item", icon, Look()));
  Fit();
}

void Pic::ShowGift(std::string_view icon) {
  sprite_.clear();
  Picture(paper::Kit::Get().Icon("gift", icon, Look()));
  Fit();
}

void Pic::Turned(float degrees) {
  turn_ = degrees;
  Fit();
}

void Pic::Sized(float size) {
  size_ = size;
  Fit();
}

void Pic::Tone(std::string_view tone, engine::Colour colour) {
  char hex[8];
  std::snprintf(hex, sizeof hex, "#%02x%02x%02x", colour.r, colour.g, colour.b);
  tones_.insert_or_assign(std::string(tone), hex);
  if (!sprite_.empty()) Show(std::string(sprite_));  // icons of items and gifts take it when shown next
}

/// Without a box the picture's pivot lies at its place. In a box it lies in the middle, as large as the box allows, but
/// not much larger than it was made.
void Pic::Fit() {
  Rotation(-turn_);
  float size = size_;
  if (box_.x > 0 && Picture()) {
    const engine::Box bounds = Picture()->Bounds();
    const Point turned = (engine::Matrix::At({}, -turn_) * bounds).Size();
    size = std::min({box_.x / turned.x, box_.y / turned.y, 1.15f});
    Place(middle_ - engine::Matrix::At({}, -turn_).Turn(bounds.Middle()) * size);
  }
  Scale(size);
}

}  // namespace game::ui
