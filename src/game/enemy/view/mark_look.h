#pragma once

#include <string_view>

#include "engine/colour.h"
#include "game/forward.h"

namespace game::enemy::view {

/// How bad a blow would be for the player just now, as a colour of the marks on the ground. `ability` is null for one
/// that no guard stops.
engine::Colour DamageColour(int bulletDamage, const DataAsset_EnemysAbility* ability,
                            const player::PlayerParts& player);

/// Whether a shot comes down where it is aimed, and a `ShootMarker` shows that place. An arrow that flies straight hits
/// whoever stands on its way: for that, as for blows, `TargetMark` marks all cells.
bool IsAimed(const DataAsset_EnemysAbility& ability);

/// The words on the mark of an ability that ignores guard or parry; empty for others.
std::string_view TagOf(const DataAsset_EnemysAbility& ability, const DataRoot& data);

}  // namespace game::enemy::view
