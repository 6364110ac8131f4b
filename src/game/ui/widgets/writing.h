#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/label.h"
#include "engine/sprite.h"
#include "layout.h"

namespace game::ui {

/// A text that is squeezed if it is too long for its room. Full-width signs are written in their narrow form.
class Text : public engine::Label {
 public:
  Text(engine::Node& parent, const LayoutPart& part, engine::Point place);

  void Write(std::string_view text);
  void Write(TextID text);
  float Room() const { return room_; }
  void Room(float room);
  void Sized(float size);   ///< so many times as large as the layout tells
  float Width() const;      ///< after it was squeezed
  engine::Box Ink() const;  ///< around its letters, before it is squeezed

 private:
  void Squeeze();

  Align align_;
  float room_;
  float size_ = 1;
};

/// A number in digits cut from paper. Its place is its left end, or the right one if the layout says "right".
class Digits : public engine::Node {
 public:
  Digits(engine::Node& parent, const LayoutPart& part, engine::Point place);

  void Write(int number);

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  std::vector<const engine::Picture*> digits_;
  float height_, step_;
  bool fromRight_;
};

/// A picture of the kit, as large as the layout says or as its box allows.
class Pic : public engine::Sprite {
 public:
  Pic(engine::Node& parent, const LayoutPart& part, engine::Point place);

  void Show(std::string_view sprite);
  void ShowItem(std::string_view icon);  ///< the icon of an item, as its record names it
  void ShowGift(std::string_view icon);
  void Turned(float degrees);  ///< these two take the place of what the layout tells
  void Sized(float size);
  void Tone(std::string_view tone, engine::Colour colour);  ///< "glow", "thing": another colour for all of that tone

 private:
  void Fit();
  std::string Look() const;

  std::string sprite_;
  KeyValues tones_;
  engine::Point middle_;  // where the layout puts it
  engine::Point box_;     // the room that it fills; none: it is drawn in its own size
  float size_ = 1, turn_ = 0;
};

}  // namespace game::ui
