#pragma once

#include "game/core/names.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The state that a bar shows.
ENUM_LIST(VariantType, NONE, HIDING, OVER_HEAL, PASSIVE_PARRY, POISON, BEAR_TRAP, CHAIN_BIND, REGENERATE, SLEEP, WOBBLE,
          USAGI_LINK, HP_UP, ATK_UP, GUARD_UP, QUICK_UP, MOVE_UP, SOOTY_MAN, SNIPER, SHIELD_BASH, BERSERK, GUARDIAN,
          ARROW_ARMOR, ADRENALINE, CHARGE_CRITICAL, CHARGE_GUARD, CHARGE_PARRY, COMBO, DAMAGE_COUNTER, DANCING_EDGE,
          ENDURE, ENCHANT_POISON, ENCHANT_SLEEP, DRAIN, ENCHANT_BIND, FULL_HP_ARMOR, GUARD_COUNTER, HEAVY_TANK,
          JUST_GUARD, KILL_HEAL, LEAF_HIDE, LOW_HP_ATTACK, DANGER_SPEED, PARRY_COUNTER, CHARGE_QUICK, SHIEF,
          SHADOW_BLINK, SHADOW_WALK, SWITCH, SOOTY_ATTACK, THIRSTER, UTUSEMI, QUICK_MUSHROOM, ARMOR_MUSHROOM,
          QUICK_SHOT, TREE_KILL, ROCK_KILL, BOSS_KILL, PONPON, MAGMA_BOOTS, SHELL_FLAME, HARAPEKO)

/// The row of small bars that tells every state and gift that works on the player.
class VariantStates : public Feature {
 public:
  using Feature::Feature;

  void SetSync(VariantType type);  ///< brings the bar of one state up to date; it comes, changes or goes
  void Hide();
  void SetSort();  ///< shows the panel's title window
  void SetDragPositionXY(float x, float y);
};

}  // namespace GameSystem::UI
