#include "data_asset_stage.h"
#include "game/names/text_id.h"

namespace game {

std::span<const GroundKind> Grounds() {
  static constexpr GroundKind kGrounds[] = {{'-', "earth"},
                                            {.Sign = '=', .Name = "stone", .IsBarren = true},
                                            {.Sign = '~', .Name = "water", .Tells = TextID::TIP_CONTENT_WATER}};
  return kGrounds;
}

}  // namespace game
