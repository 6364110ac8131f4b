#pragma once

#include <array>

#include "object_location.h"

namespace game::stage {

/// A fish that can be caught, or a weapon that lies in the water.
struct Fish {
  Enemy FishName{};
  int RespawnID = 0;
  ObjectLocation Location;
  bool IsWeapon = false;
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
};

}  // namespace game::stage
