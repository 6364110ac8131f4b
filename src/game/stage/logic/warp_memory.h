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

  void Load();
  WarpPoint* Find(Stage stage);
  const WarpPoint* Find(Stage stage) const { return const_cast<WarpMemory*>(this)->Find(stage); }
  bool Knows(Stage stage) const { return Find(stage) && Find(stage)->Remembered; }
  void Reset();

  std::array<WarpPoint, kWarpPoints> Data;

 private:
  StageLogic& logic_;
};

}  // namespace game::stage
