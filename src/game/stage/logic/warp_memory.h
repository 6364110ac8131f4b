#pragma once

#include <array>
#include <string>

#include "game/core/measures.h"
#include "game/forward.h"

namespace game::stage {

/// A monument or recall stone to which the player can warp, once he has been there.
struct WarpPoint {
  Stage StageName{};
  int X = -1;
  int Y = -1;
  bool Remembered = false;
  std::string Text;

  bool Exists() const { return StageName != Stage(); }
};

/// The warp points of all stages. The first is known from the start.
class WarpMemory {
 public:
  explicit WarpMemory(StageLogic& logic) : logic_(logic) {}

  void Load();  ///< once a run

  WarpPoint* Find(Stage stage);
  const WarpPoint* Find(Stage stage) const { return const_cast<WarpMemory*>(this)->Find(stage); }
  bool Has(Stage stage) const { return Find(stage) != nullptr; }
  int CountRemembered() const;
  void Reset();

  std::array<WarpPoint, kWarpPoints> Data;

 private:
  StageLogic& logic_;
  bool loaded_ = false;
};

}  // namespace game::stage
