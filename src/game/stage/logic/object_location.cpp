#include "object_location.h"

#include "field.h"
#include "game/player/model/player_parts.h"

namespace GameSystem::World2D::Stage::Logic {

ObjectLocation ObjectLocation::OnGround(const Field::Field& field, int x, int y) {
  const Field::Ground* ground = field.FindGround(x, y);
  return ground ? ObjectLocation{x, y, ground->FieldIndex} : ObjectLocation{};
}

bool ObjectLocation::OnStand(const PhantomObject::Player::Model::PlayerParts& player) const {
  return OnStand(player.Grid.X(), player.Grid.Y());
}

}  // namespace GameSystem::World2D::Stage::Logic
