#pragma once

#include <array>
#include <string>

#include "game/core/measures.h"
#include "game/forward.h"

namespace game::stage {

/// A monument or recall stone. Once the player has been there, he can warp to it.
struct WarpPoint {
  Stage StageName{};
  int X = -1;
  int Y = -1;
  bool Remembered = false;
  std::string Text;  ///< the name of its area in the player's language

  bool Exists() const { return StageName != Stage(); }
};

/// The warp points of all stages. The first is known from the start.
class WarpMemory {
 public:
  explicit WarpMemory(StageLogic& logic) : logic_(logic) {}

  void Load();                   ///< only the first call finds the points: what is remembered outlasts the stage
  WarpPoint* Find(Stage stage);  ///< the monument, if the stage has a recall stone, too
  const WarpPoint* Find(Stage stage) const { return const_cast<WarpMemory*>(this)->Find(stage); }
  void Reset();

  std::array<WarpPoint, kWarpPoints> Data;

 private:
  StageLogic& logic_;
  bool loaded_ = false;
};

}  // namespace game::stage
