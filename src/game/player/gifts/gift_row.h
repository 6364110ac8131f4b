#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "engine/enum.h"
#include "game/forward.h"

namespace game::load {
class Record;
}

namespace game::player {

/// The state that a bar shows.
ENUM_LIST(StateKind, NONE, HIDING, OVER_HEAL, PASSIVE_PARRY, POISON, BEAR_TRAP, CHAIN_BIND, REGENERATE, SLEEP, WOBBLE,
          USAGI_LINK, HP_UP, ATK_UP, GUARD_UP, QUICK_UP, MOVE_UP, SOOTY_MAN, SNIPER, SHIELD_BASH, BERSERK, GUARDIAN,
          ARROW_ARMOR, ADRENALINE, CHARGE_CRITICAL, CHARGE_GUARD, CHARGE_PARRY, COMBO, DAMAGE_COUNTER, DANCING_EDGE,
          ENDURE, ENCHANT_POISON, ENCHANT_SLEEP, DRAIN, ENCHANT_BIND, FULL_HP_ARMOR, GUARD_COUNTER, HEAVY_TANK,
          JUST_GUARD, KILL_HEAL, LEAF_HIDE, LOW_HP_ATTACK, DANGER_SPEED, PARRY_COUNTER, CHARGE_QUICK, SHIEF,
          SHADOW_BLINK, SHADOW_WALK, SWITCH, SOOTY_ATTACK, THIRSTER, UTUSEMI, QUICK_MUSHROOM, ARMOR_MUSHROOM,
          QUICK_SHOT, TREE_KILL, ROCK_KILL, BOSS_KILL, PONPON, MAGMA_BOOTS, SHELL_FLAME, HARAPEKO)

/// How the bar of a gift tells its state.
///
/// FULL: always. SWITCH: while it works. CHARGE: fills until it is ready. WINDOW: empties from its start on.
/// REST_WINDOW: from what is left of it. COUNTER: the same, and full while it waits for its blow. HUNGER: as full as
/// the weapon of soot. REST and TENSION have a bar only while they work, whatever the weapon bears.
ENUM_LIST(BarFill, FULL, SWITCH, CHARGE, WINDOW, REST_WINDOW, COUNTER, DASH, HUNGER, REST, TENSION)

/// "PARRY_COUNTER COUNTER"
struct GiftBar {
  StateKind Type{};
  BarFill Fill{};
};

ENUM_LIST(ArrowColour, NONE, RED, BLUE, GRAY, YELLOW)

/// Over the player, when a gift begins to work: "RED silent". Or when it has a charge: "BLUE charged".
struct GiftArrows {
  ArrowColour Colour{};
  bool IsCharged = false, IsSilent = false;
};

/// Who does not notice him while a gift works: who is awake, the jaws on the ground, or who sleeps beside him.
ENUM_LIST(Watcher, NOBODY, FOES, TRAPS, SLEEPERS)

/// What the row of a gift tells beside its record.
struct GiftRow {
  Gift ID{};
  std::array<int, 10> Value{};      ///< what it is worth at each level, from 0 to 9: most often percent
  std::array<float, 10> Seconds{};  ///< how long it lasts, or until it is ready again
  std::string Tells;                ///< the numbers in its description: "value extra"; none of what is worth nothing
  GiftBar Bar;
  GiftArrows Arrows;
  Watcher HidesFrom{};
  int Book = 0;                                               ///< its place in the collection, if it has one
  bool IsSingle = false;                                      ///< what a thing simply is has no level
  bool IsMeal() const { return IsSingle && Seconds[0] > 0; }  ///< it begins when it is eaten
  /// Where it goes on: from what is eaten to the weapon, to a dish, to a crop. Some go there only once.
  bool ToWeapon = true, ToDish = true, ToCrop = false, IsOnce = false;
};

const GiftRow* FindGiftRow(Gift id);  ///< null when there is none
const std::map<Gift, GiftRow>& GiftRows();
std::vector<Gift> GiftBook();  ///< the collection, place by place; the first one is empty

/// A description with the numbers of that level in place of "@" and "#".
std::string Filled(std::string text, Gift id, int level);

void ReadGiftRow(Gift id, const load::Record& record);

}  // namespace game::player
