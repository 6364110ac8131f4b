#pragma once

#include "warp_ceremony.h"

namespace game::player {

/// Shows and sounds the player's steps, and what he meets where he comes to.
class GridReceiver : public engine::Component {
 public:
  explicit GridReceiver(const PlayerPresenter& player);

  void OnArrival();  ///< he has come there without a step

 private:
  void Initialize();
  void OnStep();
  void PlayMusicPoint();
  void NameField();

  void OnMoveStart();
  void OnMoveFinish();
  void OnMoveCancel();
  void Stand();
  void SoundStep();
  void SoundSlimeJump();

  const PlayerPresenter& player_;
  WarpCeremony warpCeremony_{player_};
};

}  // namespace game::player
