#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/forward.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "measures.h"

namespace game {

/// What differs for each element of attack.
template <class T, T Unless>
struct DataAsset_PerElement {
  T SLASH = Unless;
  T BLADE = Unless;
  T BLOW = Unless;
  T THRUST = Unless;
  T SMASH = Unless;
  T ARROW = Unless;

  T Of(AttackElement element) const {
    switch (element) {
      case AttackElement::NONE: return Unless;
      case AttackElement::SLASH: return SLASH;
      case AttackElement::BLOW: return BLOW;
      case AttackElement::THRUST: return THRUST;
      case AttackElement::BLADE: return BLADE;
      case AttackElement::SMASH: return SMASH;
      case AttackElement::RANGED: return ARROW;
    }
    return Unless;
  }
};
using DataAsset_Rates = DataAsset_PerElement<int, 100>;
using DataAsset_Repels = DataAsset_PerElement<bool, false>;

/// Who, or what, stands in his way.
struct DataAsset_Enemy {
  Enemy ENEMY_ID{};
  TextID ENEMY_NAME_TEXT_ID{};
  TextID TELLS{};                ///< to whoever taps him
  std::string ANIMATION_OBJECT;  ///< its figure
  std::string AI_OBJECT;         ///< its behaviour
  Costume COSTUME{};
  int HP = 80;
  int GUARD = 0;
  int MOVE_FORWARD_FRAME = 1;
  int MOVE_BACKWARD_FRAME = 1;
  EnumSE MOVE_SOUND_ID{};
  std::vector<EnemysAbility> HAS_ABILITY_ID;
  DataAsset_Rates DAMAGE_RATE;
  int DAMAGE_RATE_TRAP_BIND = 100;
  int DAMAGE_RATE_TRAP_NEEDLE = 100;
  int DAMAGE_RATE_TRAP_MAGMA = 100;
  int DAMAGE_RATE_TRAP_ROCK = 100;
  int DAMAGE_RATE_BLADE_WALK_SLASH = 100;
  DataAsset_Rates GUARD_RATE;
  DataAsset_Repels REPEL;
  int DEBUFF_POISON_RESIST_PERCENT = 100;
  int DEBUFF_POISON_SPEED_PERCENT = 100;
  int DEBUFF_SLEEP_DURABLE = 8;
  int DEBUFF_SLEEP_COUNT_LENGTH = 13;
  int DEBUFF_CHAINBIND_DURABLE = 4;
  int DEBUFF_CHAINBIND_COUNT_LENGTH = 15;
  bool HAS_ANCHOR = false;
  int DROP_COUNT_SOOT = 0;
  ItemName DROP_ITEM_ID{};
  int DROP_PERCENT = 0;
  ItemName DROP_MORE{};                                          ///< what a plant bears besides
  std::vector<std::array<Gift, kGiftSlots>> DROP_ENCHANT_TABLE;  ///< one row is drawn
  int ON_EFFECT_SHIFT_X = 0;
  int ON_EFFECT_SHIFT_Y = 0;
  bool IS_FIXED_OBJECT = false;
  bool UNVISIBLE_HP_BAR = false;
  bool IS_TREE = false;
  bool IS_ROCK = false;
  bool IS_MIMI = false;  ///< weapons of the shell, and those with a gift against keepers, harm it more
  bool IS_FISH = false;  ///< only the fishing rod brings it up
  bool IS_SOOTY = true;
  bool IS_MID_BOSS = false;
  bool IS_BROAD = false;     ///< whoever stands beside him must look to the right to see all of him
  bool FALLS_ONCE = false;   ///< once slain, it never grows back
  bool KEEPS_PLACE = false;  ///< also when it is dead: the music, the gauges and the way on know it by that
  bool SINKS_DOWN = false;   ///< in his smoke, and says himself when he is gone
  Enemy PLANT{};             ///< on which its weapon grows: as this it comes out of the ground
  int SOBJ_CORRECTION_PERCENT_ATTACK = 100;
  int SOBJ_CORRECTION_PERCENT_CHARGE_ACTION = 100;
  int SOBJ_CORRECTION_PERCENT_ATTACK_ACTION = 100;
  int SOBJ_CORRECTION_PERCENT_DELAY_ACTION = 100;
};

}  // namespace game
