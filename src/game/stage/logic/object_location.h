#pragma once

#include "game/core/measures.h"
#include "game/forward.h"

namespace game::stage {

/// Where a thing of the stage stands. At -1, -1 the stage has no such thing.
struct ObjectLocation {
  int X = -1;
  int Y = -1;
  int FieldIndex = -1;

  /// This cell; none where the stage has no ground.
  static ObjectLocation Find(const Field& field, int x, int y);

  bool Exists() const { return X >= 0 && Y >= 0; }
  void Remove() { *this = {}; }
  float ViewX() const { return ToViewX(X); }
  float ViewY() const { return ToViewY(Y); }

  bool IsAt(int x, int y) const { return Exists() && x == X && y == Y; }
  bool IsAt(const player::PlayerParts& player) const;
};

}  // namespace game::stage
