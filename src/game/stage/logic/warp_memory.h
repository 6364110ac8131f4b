#pragma once

#include <array>
#include <string>

#include "game/core/names.h"
#include "game/core/static.h"
#include "game/forward.h"

namespace GameSystem::World2D::Stage::Logic::StageObject::WarpMemory {

/// A monument or recall stone to which the player can warp, once he has been there.
struct WarpPoint {
  ENUM::Stage StageName{};
  int X = -1;
  int Y = -1;
  bool Memoried = false;
  std::string Text;

  bool Exist() const { return StageName != ENUM::Stage::NONE; }
};

/// The warp points of all stages. The first is known from the start.
class WarpMemory {
 public:
  explicit WarpMemory(LogicRoot& logic) : logic_(logic) {}

  void Load();  ///< once a run

  WarpPoint* ToData(ENUM::Stage stage);
  const WarpPoint* ToData(ENUM::Stage stage) const { return const_cast<WarpMemory*>(this)->ToData(stage); }
  bool ToFind(ENUM::Stage stage) const { return ToData(stage) != nullptr; }
  int ToCountMemoried() const;
  void SetInitialMemory();

  std::array<WarpPoint, STATIC::WARP_POINT_LENGTH> Data;

 private:
  LogicRoot& logic_;
  bool loaded_ = false;
};

}  // namespace GameSystem::World2D::Stage::Logic::StageObject::WarpMemory
