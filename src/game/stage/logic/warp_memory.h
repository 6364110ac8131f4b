#pragma once

#include <array>

#include "game/core/measures.h"
#include "game/forward.h"

namespace game::stage {

/// The monument or recall stone of a stage. Once the player has been there, he can warp to it.
struct WarpPoint {
  Stage StageName{};
  bool Remembered = false;

  bool Exists() const { return StageName != Stage(); }
};

/// The warp points of all stages. The first is known from the start.
class WarpMemory {
 public:
  explicit WarpMemory(StageLogic& logic) : logic_(logic) {}

  void Load();  ///< only the first call finds the points: what is remembered outlasts the stage
  WarpPoint* Find(Stage stage);
  const WarpPoint* Find(Stage stage) const { return const_cast<WarpMemory*>(this)->Find(stage); }
  void Reset();

  std::array<WarpPoint, kWarpPoints> Data;

 private:
  StageLogic& logic_;
  bool loaded_ = false;
};

}  // namespace game::stage
