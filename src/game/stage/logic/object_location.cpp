#include "object_location.h"

#include "field.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_parts.h"

namespace game::stage {

ObjectLocation ObjectLocation::OnGround(const Field& field, int x, int y) {
  const Ground* ground = field.GroundAt(x, y);
  return ground ? ObjectLocation{x, y, ground->FieldIndex} : ObjectLocation{};
}

bool ObjectLocation::OnStand(const player::PlayerParts& player) const {
  return OnStand(player.Grid.X(), player.Grid.Y());
}

}  // namespace game::stage
