#pragma once

#include "game/forward.h"
#include "game/player/model/action.h"

namespace GameSystem::World2D::PhantomObject::Player::Input {

/// What each touch starts with a weapon, as long as nothing else is called for.
struct CommandList {
  ENUM::PlayersAbility Click{};
  ENUM::PlayersAbility ParryCounter{};
  ENUM::PlayersAbility FlickL{};
  ENUM::PlayersAbility FlickR{};
  ENUM::PlayersAbility DodgeCounterLeft{};
  ENUM::PlayersAbility DodgeCounterRight{};
  ENUM::PlayersAbility Hold{};
  ComponentLogic::ActionLogicManager::HoldList HoldStages;

  bool ExistHold() const { return HoldStages.Ability[1] != ENUM::PlayersAbility::NONE; }
  ENUM::PlayersAbility FirstHold() const { return ExistHold() ? HoldStages.Ability[1] : Hold; }
};

CommandList CommandsOf(const DataAsset_Player& weapon, bool toggle);

/// The long bow in the hand of a sniper aims at once.
void UseSniper(CommandList& list);

}  // namespace GameSystem::World2D::PhantomObject::Player::Input
