#pragma once

#include <vector>

#include "game/core/item_data.h"
#include "game/core/names.h"
#include "game/forward.h"

namespace game::stage {

/// A thing that waits for the player on a stage.
struct LeftThing {
  game::ItemData ItemData;
  Stage StageName{};
  int X = -1;
  int Y = -1;
  bool IsInSkillet = false;  ///< in the pan that stands on its cell
  float RestTime = 0;        ///< until the ground takes it; 0 when it never does
  bool Stays = true;         ///< also when he leaves the stage
};

/// All that is neither in his bag nor in his chest. The next game begins with it; but whoever leaves a stage finds only
/// what he can't get again: his pan with all that is in it, and what comes only once in a round.
class LeftThings {
 public:
  explicit LeftThings(LogicRoot& logic) : logic_(logic) {}

  void Load(std::vector<LeftThing> things) { things_ = std::move(things); }
  std::vector<LeftThing> All() const;
  std::vector<LeftThing> Here() const;  ///< on this stage, wherever it flies and whoever has it

  void Forget();            ///< the world begins anew, and has all of it again but his pan
  void Leave(bool goBack);  ///< the stage goes; what doesn't stay may go back to where it grew
  void Return();            ///< the stage is there again, and so are they
  /// The first pan that was left on a stage, or on any, stands here with all that is in it. False when there is none.
  bool BringSkillet(int x, int y, Stage from = Stage::NONE);

 private:
  void GoBack(const ItemData& item, bool onlyTreasures);

  LogicRoot& logic_;
  std::vector<LeftThing> things_;  // on other stages
};

}  // namespace game::stage
