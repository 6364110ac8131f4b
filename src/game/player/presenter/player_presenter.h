#pragma once

#include "game/effect/effect.h"
#include "game/player/input/input.h"
#include "game/player/logic/player_parts.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"

namespace game::player {

/// The player's rules, his picture and his hands, as each part of the presenter works with them.
struct PlayerPresenter {
  PlayerParts& Logic;
  view::PlayerView& View;
  player::Input& Input;

  float X() const { return View.DrawnPlace.ViewX(); }
  float Y() const { return View.DrawnPlace.ViewY(); }

  void Darken(float realSeconds) const;  ///< a dark sheet around him, which fades
  void HideBars() const;
  void ShowReach() const;  ///< the cells that a flick strikes for a moment, after a blow or a dodge
  void UseClips() const;   ///< his blade is in its sheath, or drawn
  void StopMeal() const;
  void ColourEnemyMarks() const;  ///< how bad their blows would be for him has changed
  void Save() const;              ///< a save point
};

// The sides of the presenter, each in its own file.
engine::Listener MakeActionReceiver(const PlayerPresenter& player);
engine::Listener MakeDefenceReceiver(const PlayerPresenter& player);
engine::Listener MakeGiftReceiver(const PlayerPresenter& player);
engine::Listener MakeHitReceiver(const PlayerPresenter& player);
engine::Listener MakeInventoryReceiver(const PlayerPresenter& player);
engine::Listener MakeStateReceiver(const PlayerPresenter& player);
engine::Listener MakeMotionReceiver(const PlayerPresenter& player);
engine::Listener MakeModeReceiver(const PlayerPresenter& player);

}  // namespace game::player
