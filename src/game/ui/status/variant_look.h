#pragma once

#include <string>

#include "engine/colour.h"
#include "game/core/names.h"
#include "game/forward.h"

namespace GameSystem::UI {

/// The state that a bar shows.
ENUM_LIST(VariantType, NONE, HIDING, OVER_HEAL, PASSIVE_PARRY, POISON, BEAR_TRAP, CHAIN_BIND, REGENERATE, SLEEP, WOBBLE,
          USAGI_LINK, HP_UP, ATK_UP, GUARD_UP, QUICK_UP, MOVE_UP, SOOTY_MAN, SNIPER, SHIELD_BASH, BERSERK, GUARDIAN,
          ARROW_ARMOR, ADRENALINE, CHARGE_CRITICAL, CHARGE_GUARD, CHARGE_PARRY, COMBO, DAMAGE_COUNTER, DANCING_EDGE,
          ENDURE, ENCHANT_POISON, ENCHANT_SLEEP, DRAIN, ENCHANT_BIND, FULL_HP_ARMOR, GUARD_COUNTER, HEAVY_TANK,
          JUST_GUARD, KILL_HEAL, LEAF_HIDE, LOW_HP_ATTACK, DANGER_SPEED, PARRY_COUNTER, CHARGE_QUICK, SHIEF,
          SHADOW_BLINK, SHADOW_WALK, SWITCH, SOOTY_ATTACK, THIRSTER, UTUSEMI, QUICK_MUSHROOM, ARMOR_MUSHROOM,
          QUICK_SHOT, TREE_KILL, ROCK_KILL, BOSS_KILL, PONPON, MAGMA_BOOTS, SHELL_FLAME, HARAPEKO)

/// The colour of a bar: where it stands, and how it goes on.
struct VariantFill {
  float From = 1, To = 1;
  float Length = 0;  ///< in seconds; 0: at once
};

/// What a bar tells of its state at this moment.
struct VariantLook {
  bool Holds = false;  ///< the state has a bar
  std::string Icon;    ///< a picture of the kit
  engine::Colour Colour;
  std::string Text;
  bool IsReady = true;  ///< otherwise the text is grey
  VariantFill Fill;
};

VariantType TypeOf(ENUM::Enchant gift);  ///< `NONE` for one without a bar

VariantLook LookOf(VariantType type, const World2D::PhantomObject::Player::Model::PlayerModel& player);

}  // namespace GameSystem::UI
