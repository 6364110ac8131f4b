#pragma once

#include <string>
#include <string_view>

#include "engine/frame.h"
#include "engine/label.h"

/// A slip of paper at the foot of the screen with what the workshop has to say. It stays until there is something else.
class Notice : public engine::Node {
 public:
  Notice();

  void Say(std::string_view text);  ///< and in the terminal; an empty text takes it away
  void BringToFront();              ///< of a game that was built after it
  const std::string& Text() const { return text_; }

 private:
  std::string text_;
  engine::Frame paper_;
  engine::Label label_;
};
