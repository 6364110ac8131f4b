#pragma once

#include "game/forward.h"

namespace game {

// What kind of thing a name stands for.

bool IsBarricade(Enemy enemy);
bool IsSlime(Enemy enemy);
bool IsCoffer(Enemy enemy);
bool IsKeeper(Enemy enemy);

bool IsEquipment(ItemCategory category);
bool IsFood(ItemCategory category);
bool IsMaterial(ItemCategory category);

bool IsLostByEating(Gift gift);   ///< a weapon does not get it from what it eats
bool IsLostByCooking(Gift gift);  ///< a dish does not get it from what it is cooked of
bool GoesToCrop(Gift gift);       ///< a plant gets it from the crop that it grows out of
bool IsInheritedOnce(Gift gift);  ///< a dish or a plant gets it only once
bool IsIndelible(Gift gift);      ///< it can't be washed off

bool IsPrimary(PlayersAbility ability);  ///< a step, a guard or a parry, which every weapon has
bool HasRecord(PlayersAbility ability);  ///< a blow or another move of some weapons
bool IsArrow(ShootEffect effect);
TextID TitleOf(MsgBoard board);
TextID ContentOf(MsgBoard board);

}  // namespace game
