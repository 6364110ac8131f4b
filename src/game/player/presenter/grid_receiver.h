#pragma once

#include "warp_ceremony.h"

namespace game::player {

/// His steps: how they look and sound, and what the places that he comes to show him.
class GridReceiver : public engine::Component {
 public:
  explicit GridReceiver(const PlayerPresenter& player);

  void OnArrival() { warpMemory_.OnArrival(); }  ///< by chains, or back from death

 private:
  void Initialize();
  void Update();
  void PlayMusicPoint();
  void NameField();

  void OnMoveStart();
  void OnMoveFinish();
  void OnMoveCancel();
  void Stand();
  void SoundStep();
  void SoundSlimeJump();

  const PlayerPresenter& player_;
  WarpCeremony warpMemory_{player_};
};

}  // namespace game::player
