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

/// The states of the player that have a bar, in their order: those of his body, then gifts. HARAPEKO is hunger.
ENUM_LIST(StateKind, NONE, OVER_HEAL, PASSIVE_PARRY, POISON, BEAR_TRAP, CHAIN_BIND, REGENERATE, SLEEP, WOBBLE,
          USAGI_LINK, HP_UP, ATK_UP, GUARD_UP, QUICK_UP, MOVE_UP, SOOTY_MAN, SNIPER, SHIELD_BASH, BERSERK, GUARDIAN,
          ARROW_ARMOR, ADRENALINE, CHARGE_CRITICAL, CHARGE_GUARD, CHARGE_PARRY, COMBO, DAMAGE_COUNTER, DANCING_EDGE,
          ENDURE, ENCHANT_POISON, ENCHANT_SLEEP, DRAIN, ENCHANT_BIND, FULL_HP_ARMOR, GUARD_COUNTER, HEAVY_TANK,
          JUST_GUARD, LEAF_HIDE, DANGER_SPEED, PARRY_COUNTER, SHADOW_BLINK, SHADOW_WALK, SOOTY_ATTACK, UTUSEMI,
          QUICK_MUSHROOM, ARMOR_MUSHROOM, QUICK_SHOT, TREE_KILL, ROCK_KILL, BOSS_KILL, PONPON, MAGMA_BOOTS, SHELL_FLAME,
          HARAPEKO)

/// How the bar of a gift is filled.
///
/// FULL: always. SWITCH: while the gift works. CHARGE: more and more until the gift is ready. WINDOW: emptied while the
/// gift works, from full on. REST_WINDOW: the same, from what is left of its time. COUNTER: the same, and full while it
/// waits for the player's next blow. DASH: the same in steps of a tenth of a second. HUNGER: by the soot of the weapon.
///
/// The others have a bar only while the gift works. REST: the time that is left. TENSION: what the chain still bears.
ENUM_LIST(BarFill, FULL, SWITCH, CHARGE, WINDOW, REST_WINDOW, COUNTER, DASH, HUNGER, REST, TENSION)

/// In the data: "PARRY_COUNTER COUNTER".
struct GiftBar {
  StateKind Type{};
  BarFill Fill{};
};

ENUM_LIST(ArrowColour, NONE, RED, BLUE, GRAY, YELLOW)

/// Arrows that rise over the player when a gift begins to work, or when it has gathered strength for a blow
/// ("charged"). They come with a sound, unless they are "silent". In the data: "RED silent".
struct GiftArrows {
  ArrowColour Colour{};
  bool IsCharged = false, IsSilent = false;
};

/// What does not notice the player while a gift works: enemies that are awake, traps, or enemies that sleep.
ENUM_LIST(Watcher, NOBODY, FOES, TRAPS, SLEEPERS)

/// What the data tells about a gift, beside its record of names, icon and cost.
struct GiftRow {
  Gift ID{};
  std::array<int, 10> Value{};      ///< what it is worth at each level, from 0 to 9; mostly in percent
  std::array<float, 10> Seconds{};  ///< how long it lasts, or until it is ready again
  std::string Tells;                ///< which numbers its description shows: "value extra"
  GiftBar Bar;
  GiftArrows Arrows;
  Watcher HidesFrom{};
  int Book = 0;                                               ///< its place in the collection, or 0
  bool IsSingle = false;                                      ///< without levels: a thing has it or not
  bool IsMeal() const { return IsSingle && Seconds[0] > 0; }  ///< it works for that long after a meal
  /// What inherits it: the weapon from a meal, a dish from what is cooked, a crop from its seed. Some are inherited
  /// only once, however many things have them.
  bool ToWeapon = true, ToDish = true, ToCrop = false, IsOnce = false;
};

const GiftRow& RowOf(Gift id);  ///< one that does nothing, where only another version of the data knows the gift
const std::map<Gift, GiftRow>& GiftRows();
std::vector<Gift> GiftBook();  ///< the collection, place by place; the first one is empty

/// The description of a gift with the numbers of that level in place of "@" and "#".
std::string WithNumbers(std::string text, Gift id, int level);

void ReadGiftRow(Gift id, const load::Record& record);

}  // namespace game::player
