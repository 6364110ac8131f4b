#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/forward.h"
#include "measures.h"

namespace game {

template <class T, T Default>
struct DataAsset_PerElement {
  T SLASH = Default;
  T BLADE = Default;
  T BLOW = Default;
  T THRUST = Default;
  T SMASH = Default;
  T ARROW = Default;

  T Of(AttackElement element) const;
};
using DataAsset_Rates = DataAsset_PerElement<int, 100>;
using DataAsset_Repels = DataAsset_PerElement<bool, false>;

/// A kind of enemy. Plants and other obstacles are enemies, too. Members are spelt as in assets/data/fields.toml.
struct DataAsset_Enemy {
  Enemy ENEMY_ID{};
  TextID ENEMY_NAME_TEXT_ID{};
  TextID TELLS{};                ///< the text for a player who taps it
  std::string ANIMATION_OBJECT;  ///< its figure
  std::string AI_OBJECT;         ///< its behaviour
  int HP = 80;
  int GUARD = 0;
  int MOVE_FORWARD_FRAME = 1;  ///< frames of a step
  int MOVE_BACKWARD_FRAME = 1;
  EnumSE MOVE_SOUND_ID{};
  std::vector<EnemysAbility> HAS_ABILITY_ID;
  DataAsset_Rates DAMAGE_RATE;      ///< in percent, like all rates but the next one
  int DAMAGE_RATE_TRAP_BIND = 100;  ///< hundredths of a second that a bear trap holds it
  int DAMAGE_RATE_TRAP_NEEDLE = 100;
  int DAMAGE_RATE_TRAP_MAGMA = 100;
  int DAMAGE_RATE_TRAP_ROCK = 100;
  int DAMAGE_RATE_BLADE_WALK_SLASH = 100;
  DataAsset_Rates GUARD_RATE;
  DataAsset_Repels REPEL;                  ///< it is so hard that such a blow throws the player back
  int DEBUFF_POISON_RESIST_PERCENT = 100;  ///< 200: poison does half as much; 0: none at all
  int DEBUFF_POISON_SPEED_PERCENT = 100;   ///< 200: poison bites twice as often
  int DEBUFF_SLEEP_DURABLE = 8;            ///< how much has to come together until it sleeps; 0: it never does
  int DEBUFF_SLEEP_COUNT_LENGTH = 13;      ///< its sleep, in steps of two seconds
  int DEBUFF_CHAINBIND_DURABLE = 4;        ///< how much until chains hold it; 0: never
  int DEBUFF_CHAINBIND_COUNT_LENGTH = 15;  ///< seconds
  bool HAS_ANCHOR = false;                 ///< nobody can push or pull it
  int DROP_COUNT_SOOT = 0;                 ///< soot that the player gains when no item falls
  ItemName DROP_ITEM_ID{};
  int DROP_PERCENT = 0;  ///< soot on the player's weapon adds to it, unless `IS_SOOTY` is off
  ItemName DROP_MORE{};  ///< a second item, from some plants
  std::vector<std::array<Gift, kGiftSlots>> DROP_ENCHANT_TABLE;  ///< the dropped weapon gets the gifts of a random row
  int ON_EFFECT_SHIFT_X = 0;                                     ///< from its place to where a hit is seen
  int ON_EFFECT_SHIFT_Y = 0;
  bool IS_FIXED_OBJECT = false;  ///< its figure does not flinch: a plant, a coffer, a door
  bool UNVISIBLE_HP_BAR = false;
  bool IS_TREE = false;
  bool IS_ROCK = false;
  bool IS_MIMI = false;      ///< shell weapons and the gift BOSS_KILL do more damage to it
  bool IS_FISH = false;      ///< only a fishing rod can catch it
  bool IS_SOOTY = true;      ///< it leaves an item or soot; others may leave nothing
  bool IS_MID_BOSS = false;  ///< the map marks it like a keeper
  bool IS_BROAD = false;     ///< the camera looks farther to the right to show all of it
  bool FALLS_ONCE = false;   ///< once slain, it is gone until the world begins anew
  bool KEEPS_PLACE = false;  ///< it keeps its slot when it is dead, because others still ask for it there
  bool SINKS_DOWN = false;   ///< its behaviour hides it after its death; most others vanish at once
  Enemy PLANT{};             ///< what grows where its drop rots; a barricade grows again itself
  int SOBJ_CORRECTION_PERCENT_ATTACK = 100;         ///< its power
  int SOBJ_CORRECTION_PERCENT_CHARGE_ACTION = 100;  ///< its speed in each part of an attack
  int SOBJ_CORRECTION_PERCENT_ATTACK_ACTION = 100;
  int SOBJ_CORRECTION_PERCENT_DELAY_ACTION = 100;
};

}  // namespace game
