#pragma once

#include "game/forward.h"

namespace game::stage {

/// Puts the few things on a stage that are unique in the world: the rabbit's item, the pan, the void sword.
class InitialPlace {
 public:
  explicit InitialPlace(LogicRoot& logic) : logic_(logic) {}

  // Where they lie when the player comes in.
  void PlaceUsagiLink();
  void PlaceSkillet();
  void PlaceVoidSword();

  /// At the door, so that he cannot lose it.
  void PlaceUsagiLinkAtDoor(int x, int y);

 private:
  const Ground& GroundOf(int x, int y) const;
  bool IsKept(Enchant enchant) const;  ///< by the player or in the bank

  LogicRoot& logic_;
};

}  // namespace game::stage
