#pragma once

#include "grid_receiver.h"

namespace game::player {

/// All parts of the player's presenter. They show and sound what happens to him, and tell his input and the interface.
struct LogicReceiver {
  LogicReceiver(PlayerParts& logic, view::PlayerView& view, Input& input) : Player{logic, view, input} {}

  PlayerPresenter Player;
  const engine::Listener Action = MakeActionReceiver(Player);
  const engine::Listener Defence = MakeDefenceReceiver(Player);
  const engine::Listener Reach = MakeBlowReach(Player);
  const engine::Listener Gift = MakeGiftReceiver(Player);
  GridReceiver Grid{Player};
  const engine::Listener Hit = MakeHitReceiver(Player);
  const engine::Listener Inventory = MakeInventoryReceiver(Player);
  const engine::Listener State = MakeStateReceiver(Player);
  const engine::Listener Motion = MakeMotionReceiver(Player);
  const engine::Listener Mode = MakeModeReceiver(Player);
};

}  // namespace game::player
