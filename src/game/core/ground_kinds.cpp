#include "data_asset_stage.h"

namespace game {

std::span<const GroundKind> Grounds() {
  static constexpr GroundKind kGrounds[] = {{'-', "earth"}, {'=', "stone", true}, {'~', "water"}};
  return kGrounds;
}

}  // namespace game
