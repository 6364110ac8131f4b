#include "field.h"

#include <algorithm>
#include <climits>

#include "engine/log.h"
#include "game/core/data_asset_stage.h"
#include "game/player/logic/grid.h"

namespace game::stage {

namespace {

Ground GroundOf(const DataAsset_Ground& cell) {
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

void Field::Load(const DataAsset_Field& field) {
  ground_.clear();
  for (const DataAsset_Ground& cell : field.GROUND) ground_.push_back(GroundOf(cell));
  LoadPlaces();
  LoadBounds();
}

void Field::LoadPlaces() {
  width_ = height_ = 0;
  for (const Ground& cell : ground_) {
    width_ = std::max(width_, cell.X + 1);
    height_ = std::max(height_, cell.Y + 1);
  }
  place_.assign(static_cast<std::size_t>(width_ * height_), -1);
  for (std::size_t i = 0; i < ground_.size(); ++i) {
    place_[static_cast<std::size_t>(ground_[i].Y * width_ + ground_[i].X)] = static_cast<short>(i);
  }
}

void Field::LoadBounds() {
  bounds_.clear();
  for (const Ground& cell : ground_) {
    const auto field = static_cast<std::size_t>(cell.FieldIndex);
    if (field >= bounds_.size()) bounds_.resize(field + 1, {.Min = INT_MAX, .Max = -1});
    bounds_[field] = {std::min(bounds_[field].Min, cell.X), std::max(bounds_[field].Max, cell.X)};
  }
  for (Ground& cell : ground_) {
    cell.FieldMinX = MinXOf(cell.FieldIndex);
    cell.FieldMaxX = MaxXOf(cell.FieldIndex);
  }
}

Ground* Field::Find(int x, int y) {
  if (x < 0 || y < 0 || x >= width_ || y >= height_) return nullptr;
  const short place = place_[static_cast<std::size_t>(y * width_ + x)];
  return place < 0 ? nullptr : &ground_[static_cast<std::size_t>(place)];
}

const Ground& Field::AnyGround() const {
  static const Ground kNone;
  return ground_.empty() ? kNone : ground_.front();
}

engine::Point Field::CameraShiftAt(const player::Grid& grid) const { return CameraShiftAt(grid.X(), grid.Y()); }

engine::Point Field::CameraShiftAt(int x, int y) const {
  if (const Ground* ground = GroundAt(x, y)) return ground->CameraShift;
  engine::LogError("NotFoundLocation");
  return {};
}

Field::Bounds Field::BoundsOf(int fieldIndex) const {
  if (fieldIndex < 0 || fieldIndex >= static_cast<int>(bounds_.size())) return {};
  const Bounds& bounds = bounds_[static_cast<std::size_t>(fieldIndex)];
  return bounds.Max < 0 ? Bounds{} : bounds;
}

bool Field::IsNearWater(int x, int y) const {
  const auto isWater = [this](int atX, int atY) {
    const Ground* ground = GroundAt(atX, atY);
    return ground && ground->IsWater;
  };
  return isWater(x, y) || isWater(x - 1, y + 1) || isWater(x + 1, y + 1);
}

void Field::LockJoints(int fieldIndex, bool isLocked) {
  for (Ground& ground : ground_) {
    if (ground.FieldIndex != fieldIndex) continue;
    if (ground.HasJointLeft()) ground.IsLeftLocked = isLocked;
    if (ground.HasJointRight()) ground.IsRightLocked = isLocked;
  }
}

const Ground* Field::LeftLock() const {
  const auto found = std::ranges::find(ground_, true, &Ground::IsLeftLocked);
  return found == ground_.end() ? nullptr : &*found;
}

const Ground* Field::RightLock() const {
  const auto found = std::ranges::find(ground_, true, &Ground::IsRightLocked);
  return found == ground_.end() ? nullptr : &*found;
}

void Field::KeepOut(int x, int y, bool keepOut) {
  if (Ground* ground = Find(x, y)) ground->KeepOut = keepOut;
}

void Field::ReleaseAllKeepOut() {
  for (Ground& ground : ground_) ground.KeepOut = false;
}

}  // namespace game::stage
