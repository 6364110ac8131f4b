#include "sheet.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

Sheet::Sheet(Album& album, std::string_view area, std::size_t count, engine::Point cell, std::size_t group)
    : world_(album.Session.Screen.World), cell_(cell) {
  if (count == 0) throw std::runtime_error("nothing is like that");
  album.Kit.Enter(area);
  const paper::Area& colours = album.Kit.Here();
  album.Background(Mix(colours[paper::Hue::mid], colours[paper::Hue::sky2], 0.5f));

  const engine::Point screen = album.Session.Screen.Size();
  float least = std::numeric_limits<float>::max();
  for (std::size_t columns = group; columns <= count; columns += group) {
    const std::size_t rows = (count + columns - 1) / columns;
    const engine::Point all{static_cast<float>(columns) * cell.x, static_cast<float>(rows) * cell.y};
    const float height = std::max(all.y, all.x * screen.y / screen.x);
    if (height >= least) continue;
    least = height;
    all_ = all;
    columns_ = columns;
  }
  world_.HalfHeight(least / 2);
}

engine::Point Sheet::Next(std::string_view text) {
  const std::size_t column = labels_.size() % columns_, row = labels_.size() / columns_;
  const float size = cell_.y / 12;  // of the letters, unless the cell is too narrow for the text
  const engine::Point place{(static_cast<float>(column) + 0.5f) * cell_.x - all_.x / 2,
                            all_.y / 2 - static_cast<float>(row + 1) * cell_.y + 1.6f * size};
  labels_
      .emplace_back(world_, std::min(size, 1.8f * cell_.x / static_cast<float>(text.size() + 1)),
                    engine::Label::Align::Middle, place - engine::Point{0, 0.9f * size})
      .Text(text);
  return place;
}
