#include "field.h"

#include <algorithm>

namespace GameSystem::World2D::Stage::Logic::Field {

void Field::Load(std::string_view map) {
  ground_.clear();
  int x = 0;
  int y = 0;
  for (const char c : map) {
    if (c >= '0' && c <= '9') ground_.push_back({.X = x, .Y = y, .FieldIndex = c - '0'});
    ++x;
    if (c == '\n') {
      x = 0;
      ++y;
    }
  }
  LoadMinMax();
}

void Field::LoadMinMax() {
  for (Ground& ground : ground_) {
    ground.ThisField_MinX = ground.ThisField_MaxX = ground.X;
    for (const Ground& other : ground_) {
      if (other.FieldIndex != ground.FieldIndex) continue;
      ground.ThisField_MinX = std::min(ground.ThisField_MinX, other.X);
      ground.ThisField_MaxX = std::max(ground.ThisField_MaxX, other.X);
    }
  }
}

const Ground* Field::FindGround(int x, int y) const {
  const auto found =
      std::ranges::find_if(ground_, [&](const Ground& ground) { return ground.X == x && ground.Y == y; });
  return found == ground_.end() ? nullptr : &*found;
}

int Field::ToThisField_MinX(int fieldIndex) const {
  const auto found = std::ranges::find(ground_, fieldIndex, &Ground::FieldIndex);
  return found == ground_.end() ? 0 : found->ThisField_MinX;
}

int Field::ToThisField_MaxX(int fieldIndex) const {
  const auto found = std::ranges::find(ground_, fieldIndex, &Ground::FieldIndex);
  return found == ground_.end() ? 0 : found->ThisField_MaxX;
}

void Field::SetKeepOut(int x, int y, bool keepOut) {
  for (Ground& ground : ground_) {
    if (ground.X == x && ground.Y == y) ground.KeepOut = keepOut;
  }
}

}  // namespace GameSystem::World2D::Stage::Logic::Field
