#include "object_location.h"

#include "game/player/logic/grid.h"
#include "game/player/logic/player_parts.h"
#include "ground.h"

namespace game::stage {

ObjectLocation ObjectLocation::Find(const Ground& ground, int x, int y) {
  const Cell* cell = ground.CellAt(x, y);
  return cell ? ObjectLocation{x, y, cell->FieldIndex} : ObjectLocation{};
}

bool ObjectLocation::IsAt(const player::PlayerParts& player) const { return IsAt(player.Grid.X(), player.Grid.Y()); }

}  // namespace game::stage
