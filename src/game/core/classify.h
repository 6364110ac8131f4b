#pragma once

#include "names.h"

/// What kind of thing a name stands for.
namespace ENUM {

bool IS_BARRICADE(Enemy enemy);
bool IS_SLIME(Enemy enemy);
bool IS_COFFER(Enemy enemy);
bool IS_BIG_BOSS(Enemy enemy);
bool IS_MID_BOSS(Enemy enemy);
bool IS_SOOTY_MONSTER(Enemy enemy);
bool IS_SLAY_TO_LOCK_ENEMY(Enemy enemy);  ///< once slain, it never grows back

ItemCategory TO_CATEGORY(ItemName item);
int TO_NUTRIENT_VALUE(ItemName item);  ///< what it gives to the soil; below 0, what it takes to grow
bool IS_EQUIPMENT(ItemCategory category);
bool IS_FOOD(ItemCategory category);
bool IS_MATERIAL(ItemCategory category);

bool CANT_EAT_INHERIT(Enchant enchant);     ///< not taken over from what is eaten
bool CANT_COOK_INHERIT(Enchant enchant);    ///< not passed to a dish
bool CAN_HARVEST_INHERIT(Enchant enchant);  ///< passed to a crop
bool INHERIT_ONCE(Enchant enchant);         ///< one of these is enough
bool CANT_WASH(Enchant enchant);

bool IS_PRIMARY(PlayersAbility ability);  ///< a step, a guard or a parry: he can do it with any weapon
bool IS_ARROW(ShootEffect effect);
bool IS_TRAP_SAME_KIND(Trap trapA, Trap trapB);
TextID MSG_BOARD_TO_TITLE_TEXT(MsgBoard board);
TextID MSG_BOARD_TO_CONTENT_TEXT(MsgBoard board);

}  // namespace ENUM
