#pragma once

#include <deque>
#include <string_view>

#include "album.h"
#include "engine/label.h"

/// Places things in rows that fill the picture, each with a line of text below.
class Sheet {
 public:
  /// For `count` things, each in a cell of that size. A group of things is never split over two rows.
  Sheet(Album& album, std::string_view area, std::size_t count, engine::Point cell, std::size_t group = 1);

  engine::Point Next(std::string_view text);  ///< the middle of the ground of the next cell

 private:
  engine::Layer& world_;
  engine::Point cell_, all_;
  std::size_t columns_ = 0;
  std::deque<engine::Label> labels_;
};
