#pragma once

#include <string>
#include <string_view>

#include "engine/label.h"

/// A sheet at the lower edge of the screen with the last message of the workshop.
class Notice : public engine::Node {
 public:
  Notice();

  void Say(std::string_view text);  ///< also in the terminal; "" hides the sheet
  void BringToFront();              ///< a game that is built later would lie in front of it
  const std::string& Text() const { return text_; }

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  std::string text_;
  float height_ = 0;
  engine::Label label_;
};
