#pragma once

#include "game/forward.h"

namespace game {

/// What kind of thing a name stands for.

bool IsBarricade(Enemy enemy);
bool IsSlime(Enemy enemy);
bool IsCoffer(Enemy enemy);
bool IsBigBoss(Enemy enemy);

bool IsEquipment(ItemCategory category);
bool IsFood(ItemCategory category);
bool IsMaterial(ItemCategory category);

bool IsLostByEating(Enchant enchant);   ///< not taken over from what is eaten
bool IsLostByCooking(Enchant enchant);  ///< not passed to a dish
bool GoesToCrop(Enchant enchant);       ///< passed to a crop
bool IsInheritedOnce(Enchant enchant);  ///< one of these is enough
bool IsIndelible(Enchant enchant);

bool IsPrimary(PlayersAbility ability);  ///< a step, a guard or a parry: he can do it with any weapon
bool IsArrow(ShootEffect effect);
TextID TitleOf(MsgBoard board);
TextID ContentOf(MsgBoard board);

}  // namespace game
