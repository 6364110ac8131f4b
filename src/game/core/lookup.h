#pragma once

#include <string_view>

#include "names.h"

// What data names by text: the part of the function's name, the enumeration, and how a miss is told.
#define ENUM_LOOKUPS(LOOKUP)                                          \
  LOOKUP(PLAYERS_ABILITY, PlayersAbility, "NotFoundPlayerAbility = ") \
  LOOKUP(ENEMYS_ABILITY, EnemysAbility, "NotFoundEnemysAbility = ")   \
  LOOKUP(ENEMY_NAME, Enemy, "NotFoundEnemyName = ")                   \
  LOOKUP(ITEM_NAME, ItemName, "NotFoundItemName = ")                  \
  LOOKUP(ENCHANT, Enchant, "NotFoundEnchant = ")                      \
  LOOKUP(TEXT_ID, TextID, "NotFound TextID = ")                       \
  LOOKUP(STAGE, Stage, "NotFoundStage = ")                            \
  LOOKUP(MSG_BOARD, MsgBoard, "NotFound MsgBoard = ")                 \
  LOOKUP(SHOOT_EFFECT, ShootEffect, "NotFound ShootEffect = ")        \
  LOOKUP(TRAP, Trap, "NotFound TRAP = ")                              \
  LOOKUP(ONDAMAGE_EFFECT, OnDamageEffect, "NotFound OnDamage = ")

namespace ENUM {

/// `STRING_TO_ITEM_NAME("CURRY")` is the member of that name; a miss is an error in the log, and `NONE`.
/// `EXIST_ITEM_NAME("CURRY")` only asks. `LENGTH` is no name.
#define LOOKUP(WHAT, Name, miss)           \
  Name STRING_TO_##WHAT(std::string_view); \
  bool EXIST_##WHAT(std::string_view);
ENUM_LOOKUPS(LOOKUP)
#undef LOOKUP

}  // namespace ENUM
