#pragma once

#include "game/core/measures.h"
#include "game/forward.h"

namespace game::stage {

/// The cell on which something stands. -1, -1: the stage has no such thing.
struct ObjectLocation {
  int X = -1;
  int Y = -1;
  int FieldIndex = -1;

  /// The cell with its field; none where there is no ground.
  static ObjectLocation Find(const Ground& ground, int x, int y);

  bool Exists() const { return X >= 0 && Y >= 0; }
  void Remove() { *this = {}; }
  float ViewX() const { return ToViewX(X); }
  float ViewY() const { return ToViewY(Y); }

  bool IsAt(int x, int y) const { return Exists() && x == X && y == Y; }
  bool IsAt(const player::PlayerParts& player) const;
};

}  // namespace game::stage
