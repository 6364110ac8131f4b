#pragma once

#include "game/effect/effects.h"
#include "game/player/input/input.h"
#include "game/player/logic/player_parts.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"

namespace game::player {

/// The player's rules, his view and his input, with what several parts of the presenter do with them.
struct PlayerPresenter {
  PlayerParts& Logic;
  view::PlayerView& View;
  player::Input& Input;

  float X() const { return View.DrawnPlace.ViewX(); }
  float Y() const { return View.DrawnPlace.ViewY(); }

  void Darken(float realSeconds) const;  ///< everything around him, for a moment
  void HideBars() const;
  void LoadFigure() const;     ///< the weapon in his hand has changed, or his clothes
  void ColourByGifts() const;  ///< while leaves hide him, or the shadow of a dodge goes with him
  void UseClips() const;       ///< those for a drawn weapon, or the others
  void StopMeal() const;
  void ColourEnemyMarks() const;  ///< by how bad their blows would be for him now
  void Save() const;
};

// The parts of the presenter, each in its own file.
engine::Listener MakeActionReceiver(const PlayerPresenter& player);
engine::Listener MakeDefenceReceiver(const PlayerPresenter& player);
engine::Listener MakeBlowReach(const PlayerPresenter& player);
engine::Listener MakeGiftReceiver(const PlayerPresenter& player);
engine::Listener MakeHitReceiver(const PlayerPresenter& player);
engine::Listener MakeInventoryReceiver(const PlayerPresenter& player);
engine::Listener MakeStateReceiver(const PlayerPresenter& player);
engine::Listener MakeMotionReceiver(const PlayerPresenter& player);
engine::Listener MakeModeReceiver(const PlayerPresenter& player);

}  // namespace game::player
