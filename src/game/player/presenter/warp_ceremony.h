#pragma once

#include "game/stage/logic/object_location.h"
#include "player_presenter.h"

namespace game::player {

/// The monuments and recall stones to which he can warp. The first time on one it is remembered, with a little
/// ceremony; later it opens the list of all.
class WarpCeremony : public engine::Component {
 public:
  explicit WarpCeremony(const PlayerPresenter& player) : player_(player) {}

  void FollowStep();  ///< he stands on another cell
  void OnArrival();   ///< he has come by no step

 private:
  bool IsOn(const stage::ObjectLocation& place) const;
  bool OnMonument();
  bool OnRecallStone();
  bool ShowList() const;

  void UnlockMonument();
  void UnlockRecallStone();
  void Remember() const;

  void Shine();
  void Motion();
  void SoundWind();
  void CameraClose();
  void MusicOfNest();
  void NameNest();
  void ShowMap();
  void CameraFar();
  void ShowWarp();
  void LearnPoint();
  void UnlockAndSave();

  const PlayerPresenter& player_;
  bool isRecallStone_ = false;
};

}  // namespace game::player
