#pragma once

#include <array>

#include "object_location.h"

namespace game::stage {

/// A fish that waits for a hook.
struct Fish {
  Enemy FishName{};
  int RespawnID = 0;
  ObjectLocation Location;
  bool IsSunken = false;  ///< a weapon that somebody has lost

  void TakeOut();
};

/// The fish in the water of the stage.
class FishPoint {
 public:
  explicit FishPoint(StageLogic& logic) : logic_(logic) {}

  void Load(const DataAsset_Field& field);
  int FindFish(int x, int y) const;  ///< -1 when there is none

  std::array<Fish, 8> FishList;

 private:
  StageLogic& logic_;
  int count_ = 0;
};

}  // namespace game::stage
