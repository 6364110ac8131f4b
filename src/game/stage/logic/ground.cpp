#include "ground.h"

#include <algorithm>
#include <climits>

#include "engine/log.h"
#include "game/core/data_asset_stage.h"
#include "game/player/logic/grid.h"

namespace game::stage {

namespace {

Cell CellOf(const DataAsset_Ground& cell) {
  return {.X = cell.X,
          .Y = cell.Y,
          .JointRightX = cell.JOINT_RIGHT.X,
          .JointRightY = cell.JOINT_RIGHT.Y,
          .JointLeftX = cell.JOINT_LEFT.X,
          .JointLeftY = cell.JOINT_LEFT.Y,
          .FieldIndex = cell.FIELD_INDEX,
          .CameraShift = {static_cast<float>(cell.CAMERA_SHIFT_X), static_cast<float>(cell.CAMERA_SHIFT_Y)},
          .IsHiddenOnMap = cell.CLEAR_COLOR_ON_MAP,
          .Kind = cell.KIND,
          .IsWater = cell.KIND == "water",
          .IsBarren = cell.NO_ABSORB};
}

}  // namespace

void Ground::Load(const DataAsset_Field& field) {
  cells_.clear();
  for (const DataAsset_Ground& cell : field.GROUND) cells_.push_back(CellOf(cell));
  LoadPlaces();
  LoadBounds();
}

void Ground::LoadPlaces() {
  width_ = height_ = 0;
  for (const Cell& cell : cells_) {
    width_ = std::max(width_, cell.X + 1);
    height_ = std::max(height_, cell.Y + 1);
  }
  place_.assign(static_cast<std::size_t>(width_ * height_), -1);
  for (std::size_t i = 0; i < cells_.size(); ++i) {
    place_[static_cast<std::size_t>(cells_[i].Y * width_ + cells_[i].X)] = static_cast<short>(i);
  }
}

void Ground::LoadBounds() {
  bounds_.clear();
  for (const Cell& cell : cells_) {
    const auto field = static_cast<std::size_t>(cell.FieldIndex);
    if (field >= bounds_.size()) bounds_.resize(field + 1, {.Min = INT_MAX, .Max = -1});
    bounds_[field] = {std::min(bounds_[field].Min, cell.X), std::max(bounds_[field].Max, cell.X)};
  }
}

Cell* Ground::Find(int x, int y) {
  if (x < 0 || y < 0 || x >= width_ || y >= height_) return nullptr;
  const short place = place_[static_cast<std::size_t>(y * width_ + x)];
  return place < 0 ? nullptr : &cells_[static_cast<std::size_t>(place)];
}

engine::Point Ground::CameraShiftAt(const player::Grid& grid) const { return CameraShiftAt(grid.X(), grid.Y()); }

engine::Point Ground::CameraShiftAt(int x, int y) const {
  if (const Cell* cell = CellAt(x, y)) return cell->CameraShift;
  engine::LogError("NotFoundLocation");
  return {};
}

Ground::Bounds Ground::BoundsOf(int fieldIndex) const {
  if (fieldIndex < 0 || fieldIndex >= static_cast<int>(bounds_.size())) return {};
  const Bounds& bounds = bounds_[static_cast<std::size_t>(fieldIndex)];
  return bounds.Max < 0 ? Bounds{} : bounds;
}

bool Ground::IsNearWater(int x, int y) const {
  const auto isWater = [this](int atX, int atY) {
    const Cell* cell = CellAt(atX, atY);
    return cell && cell->IsWater;
  };
  return isWater(x, y) || isWater(x - 1, y + 1) || isWater(x + 1, y + 1);
}

void Ground::LockJoints(int fieldIndex, bool isLocked) {
  for (Cell& cell : cells_) {
    if (cell.FieldIndex != fieldIndex) continue;
    if (cell.HasJointLeft()) cell.IsLeftLocked = isLocked;
    if (cell.HasJointRight()) cell.IsRightLocked = isLocked;
  }
}

const Cell* Ground::LeftLock() const {
  const auto found = std::ranges::find(cells_, true, &Cell::IsLeftLocked);
  return found == cells_.end() ? nullptr : &*found;
}

const Cell* Ground::RightLock() const {
  const auto found = std::ranges::find(cells_, true, &Cell::IsRightLocked);
  return found == cells_.end() ? nullptr : &*found;
}

void Ground::KeepOut(int x, int y, bool keepOut) {
  if (Cell* cell = Find(x, y)) cell->KeepOut = keepOut;
}

void Ground::ReleaseAllKeepOut() {
  for (Cell& cell : cells_) cell.KeepOut = false;
}

}  // namespace game::stage
