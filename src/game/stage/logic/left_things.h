#pragma once

#include <vector>

#include "game/core/item_data.h"

namespace game::stage {

/// A thing that waits for the player on a stage.
struct LeftThing {
  game::ItemData ItemData;
  Stage StageName{};
  int X = -1;  ///< without a cell it lies where he arrives
  int Y = -1;
  bool IsInSkillet = false;  ///< in the pan that stands on its cell
  float TimeLeft = 0;        ///< until the ground takes it; 0 when it never does
  bool Stays = true;         ///< also when he leaves the stage
};

/// All that is neither in his bag nor in his chest. The next game begins with it; but whoever leaves a stage finds only
/// what he can't get again: his pan with all that is in it, the rabbit's sword, and what comes only once in a round.
class LeftThings {
 public:
  explicit LeftThings(StageLogic& logic) : logic_(logic) {}

  void Load(std::vector<LeftThing> things) { things_ = std::move(things); }
  std::vector<LeftThing> All() const;  ///< first those of this stage, wherever they fly and whoever has them

  void Forget();  ///< the world begins anew, and has all of it again but his pan and the rabbit's sword
  /// The stage goes; what doesn't stay may go back to where it grew. His pan and the rabbit's sword come along through
  /// a door that leads there, if they are in his field.
  void Leave(bool goBack, Stage along = {});
  void Return(int x, int y);  ///< the stage is there again, and so are they; he arrives on that cell
  /// Whoever left it is back the next time, and those whom it has eaten.
  void GoBack(const ItemData& item, bool onlyTreasures);

 private:
  std::vector<LeftThing> Here() const;
  void Provide();

  StageLogic& logic_;
  std::vector<LeftThing> things_;  // on other stages
};

}  // namespace game::stage
