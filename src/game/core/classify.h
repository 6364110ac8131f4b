#pragma once

#include "game/forward.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"

namespace game {

/// What kind of thing a name stands for.

bool IsBarricade(Enemy enemy);
bool IsSlime(Enemy enemy);
bool IsCoffer(Enemy enemy);
bool IsKeeper(Enemy enemy);

bool IsEquipment(ItemCategory category);
bool IsFood(ItemCategory category);
bool IsMaterial(ItemCategory category);

bool IsLostByEating(Gift gift);   ///< not taken over from what is eaten
bool IsLostByCooking(Gift gift);  ///< not passed to a dish
bool GoesToCrop(Gift gift);       ///< passed to a crop
bool IsInheritedOnce(Gift gift);  ///< one of these is enough
bool IsIndelible(Gift gift);

bool IsPrimary(PlayersAbility ability);  ///< a step, a guard or a parry: he can do it with any weapon
bool IsArrow(ShootEffect effect);
TextID TitleOf(MsgBoard board);
TextID ContentOf(MsgBoard board);

}  // namespace game
