#pragma once

#include <vector>

#include "game/core/item_data.h"

namespace game::stage {

/// An item that lies, flies or cooks on a stage, or that an enemy there holds.
struct LeftThing {
  game::ItemData ItemData;
  Stage StageName{};
  int X = -1;  ///< -1: where the player arrives
  int Y = -1;
  bool IsInSkillet = false;
  float TimeLeft = 0;  ///< seconds until it rots; 0: never
  bool Stays = true;   ///< it is still there when the player comes back to the stage
};

/// All items that are neither in the player's bag nor in his chest. A saved game has all of them. On a stage that he
/// leaves, only those stay that he can't get again: his skillet with its content, the rabbit's sword, what the world
/// holds only once, and what was his (`Drop::IsHis`).
class LeftThings {
 public:
  explicit LeftThings(StageLogic& logic) : logic_(logic) {}

  void Load(std::vector<LeftThing> things) { things_ = std::move(things); }
  std::vector<LeftThing> All() const;  ///< first those of the loaded stage
  /// The world begins anew: only the skillet with its content and the rabbit's sword are left.
  void Forget();
  /// Clears the loaded stage. The enemies that dropped what doesn't stay come back, if `enemiesComeBack`; coffers
  /// always do. When the player goes through a door, skillet and rabbit's sword follow him to the stage `along`, if
  /// they are in his field.
  void Leave(bool enemiesComeBack, Stage along = {});
  /// Puts onto the loaded stage what was left there. The player arrives on that cell.
  void Return(int x, int y);
  /// The enemy that dropped the item is back at the next visit, and so are those whose items went into this one: into a
  /// dish in the skillet, or into a weapon when its bearer ate them.
  void GoBack(const ItemData& item, bool onlyTreasures);  ///< a treasure is what a coffer held

 private:
  std::vector<LeftThing> Here() const;  ///< on the loaded stage
  void Provide();

  StageLogic& logic_;
  std::vector<LeftThing> things_;  // on other stages
};

}  // namespace game::stage
