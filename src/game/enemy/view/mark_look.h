#pragma once

#include <string_view>

#include "engine/colour.h"
#include "game/forward.h"

namespace game::enemy::view {

/// How bad a blow would be for the player just now, as a colour of the marks on the ground.
engine::Colour DamageColour(int bulletDamage, bool ignoreGuard, const player::PlayerParts& player);

/// A shot has a marker of its own where it is aimed. What flies low has none: it strikes whoever stands on its way.
bool IsAimed(const DataAsset_EnemysAbility& ability);

/// What a mark says of an ability that guard or parry do not stop; empty for others.
std::string_view TagOf(const DataAsset_EnemysAbility& ability, const DataRoot& data);

}  // namespace game::enemy::view
