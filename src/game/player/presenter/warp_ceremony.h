#pragma once

#include "game/stage/logic/object_location.h"
#include "player_presenter.h"

namespace game::player {

/// What happens when the player stands on a monument or a recall stone. The first time it wakes, with a little
/// ceremony, and from then on he can warp to it. Later it only opens the list of warp points.
class WarpCeremony : public engine::Component {
 public:
  explicit WarpCeremony(const PlayerPresenter& player) : player_(player) {}

  void FollowStep();  ///< he stands on another cell
  void OnArrival();   ///< he has come without a step

 private:
  bool IsOn(const stage::ObjectLocation& place) const;
  void WakeMonument();
  void WakeRecallStone();
  void Remember();

  void Shine();
  void Greet();
  void SoundWind();
  void CameraClose();
  void MusicOfNest();
  void NameNest();
  void ShowMap();
  void CameraFar();
  void ShowWarp();

  const PlayerPresenter& player_;
};

}  // namespace game::player
