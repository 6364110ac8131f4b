#include "object_location.h"

#include "field.h"
#include "game/player/logic/grid.h"

namespace game::stage {

ObjectLocation ObjectLocation::Find(const Field& field, int x, int y) {
  const Ground* ground = field.GroundAt(x, y);
  return ground ? ObjectLocation{x, y, ground->FieldIndex} : ObjectLocation{};
}

bool ObjectLocation::IsAt(const player::PlayerParts& player) const { return IsAt(player.Grid.X(), player.Grid.Y()); }

}  // namespace game::stage
