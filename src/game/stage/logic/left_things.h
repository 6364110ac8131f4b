#pragma once

#include <vector>

#include "game/core/item_data.h"
#include "game/core/names.h"
#include "game/forward.h"

namespace GameSystem::World2D::Stage::Logic {

/// A thing that waits for the player on a stage.
struct LeftThing {
  GenericUtility::ItemData ItemData;
  ENUM::Stage StageName{};
  int X = -1;
  int Y = -1;
  bool IsInSkillet = false;  ///< in the pan that stands on its cell
};

/// What the player can't get again stays where he left it, on all stages and until the next game: his pan with all that
/// is in it, and what comes only once in a round.
class LeftThings {
 public:
  explicit LeftThings(LogicRoot& logic) : logic_(logic) {}

  void Load(std::vector<LeftThing> things) { things_ = std::move(things); }
  std::vector<LeftThing> All() const;  ///< also on this stage

  void Leave();   ///< the stage goes, they are remembered
  void Return();  ///< the stage is there again, and so are they
  /// The first pan that was left on a stage, or on any, stands here with all that is in it. False when there is none.
  bool BringSkillet(int x, int y, ENUM::Stage from = ENUM::Stage::NONE);

 private:
  LogicRoot& logic_;
  std::vector<LeftThing> things_;  // on other stages
};

}  // namespace GameSystem::World2D::Stage::Logic
