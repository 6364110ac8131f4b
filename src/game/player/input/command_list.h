#pragma once

#include "game/player/logic/hold_list.h"

namespace game::player {

/// What each touch starts with a weapon, as long as nothing else is called for.
struct CommandList {
  PlayersAbility Click{};
  PlayersAbility ParryCounter{};
  PlayersAbility FlickL{};
  PlayersAbility FlickR{};
  PlayersAbility DodgeCounterLeft{};
  PlayersAbility DodgeCounterRight{};
  PlayersAbility Hold{};
  HoldList HoldStages;

  bool HasHold() const { return HoldStages.Ability[1] != PlayersAbility(); }
  PlayersAbility FirstHold() const { return HasHold() ? HoldStages.Ability[1] : Hold; }
};

CommandList CommandsOf(const DataAsset_Player& weapon, bool toggle);

/// The long bow in the hand of a sniper aims at once.
void UseSniper(CommandList& list);

}  // namespace game::player
