#pragma once

#include "engine/enum.h"

namespace game {

ENUM_LIST(Direction, FORWARD, BACK)

/// How a blow strikes; each thing yields to some of these more. BLADE is the thin cut of a katana or a sickle, best for
/// plants, and SMASH the blow of a hammer, best for stone.
ENUM_LIST(AttackElement, NONE, SLASH, BLOW, THRUST, BLADE, SMASH, RANGED)

/// How the player keeps his guard up. HOLD: with his finger. FLICK: it stays up until an ability lowers it. PASSIVE:
/// the same, but he can strike from behind it.
ENUM_LIST(GuardCategory, NONE, HOLD, FLICK, PASSIVE)

/// What has changed the HP of a body. DAMAGE_TWIN: the second blow, which a shadow strikes.
ENUM_LIST(HPCause, NONE, DAMAGE_DIRECT, DAMAGE_TWIN, DAMAGE_DOT_POISON, HEAL_FOOD, HEAL_REGEN, HEAL_OVERHEAL, SELF_KILL)

/// Why a blow does the player no harm. UTUSEMI: a log in his bag has taken it.
ENUM_LIST(InvincibleKind, DEFAULT, PARRY, DODGE, UTUSEMI, BLADE_CATCH)

/// Why a body moves to another cell.
ENUM_LIST(MoveCategory, NONE, FORWARD, BACKWARD, TARGET_PUSH, TARGET_PULL, RUN)

/// Why a body staggers. GUARD_CRASH: the player's guard is broken again soon after the last time, which costs him twice
/// as much.
ENUM_LIST(StaggerKind, NONE, RECOIL_PARRY, RECOIL_GUARD, GUARD_BREAK, GUARD_CRASH, BLADE_CATCH)

}  // namespace game
