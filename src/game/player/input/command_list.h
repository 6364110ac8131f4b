#pragma once

#include "game/player/logic/hold_list.h"

namespace game::player {

/// What taps, flicks and a hold do with a weapon, in general and after a parry or a dodge.
struct CommandList {
  PlayersAbility Click{};
  PlayersAbility ParryCounter{};
  PlayersAbility FlickL{};
  PlayersAbility FlickR{};
  PlayersAbility DodgeCounterLeft{};
  PlayersAbility DodgeCounterRight{};
  PlayersAbility Hold{};
  HoldList HoldStages;  ///< what a hold becomes with time, when it is more than one ability

  bool HasHoldStages() const { return HoldStages.Ability[1] != PlayersAbility(); }
  PlayersAbility FirstHold() const { return HasHoldStages() ? HoldStages.Ability[1] : Hold; }
};

CommandList CommandsOf(const DataAsset_Player& weapon, bool isDrawn);

/// With the gift of a sniper, a hold on the long bow aims farther ahead, and sooner.
void UseSniper(CommandList& list);

}  // namespace game::player
