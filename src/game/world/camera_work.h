#pragma once

#include "engine/current.h"
#include "framing.h"
#include "tracking.h"

namespace game::world {

/// Where the world camera looks: the framings of the hero, of his fights and of his journeys.
class CameraWork : public engine::Current<CameraWork>, engine::Component {
 public:
  CameraWork(const stage::StageLogic& stage, const player::PlayerParts& player, const enemy::EnemyList& enemy);

  void FollowStep();    ///< after each step: the way ahead, or the foes on it
  void TrackDefault();  ///< as the ground there wants to be seen
  void TrackDefault(float seconds);
  void TrackCenter();
  void TrackFieldForward(float seconds, int rows, float shiftViewX, float shiftViewY);
  void TrackFieldBackward(float seconds, int rows, float shiftViewX, float shiftViewY);
  void TrackFieldFall(float seconds, int rows, float shiftViewX, float shiftViewY);
  void TrackLanding(float seconds, float shiftViewX, float shiftViewY);
  void TrackRecall(float seconds);
  void TrackJump(float seconds);
  void TrackStageJoint(float seconds, float shiftX, float shiftY);
  void TrackLongShot(PlayersAbility abilityName);  ///< pans ahead to see where a long shot lands

  /// By hand, along the camera's own curve. A locked move is not left for an unlocked one.
  void TrackTo(float seconds, float newX, float newY, bool trackingLock);
  void ZoomTo(float seconds, float newX, float newY, float newSizePercent, bool trackingLock);
  void ViewXY(float viewX, float viewY) { tracking_.XY(viewX, viewY); }
  void Suspend() { tracking_.Suspend(); }
  void Freeze(float seconds) { tracking_.Freeze(seconds); }
  void ShakeX(float distance, float updateTime, int times) { tracking_.ShakeX(distance, updateTime, times); }
  void ShakeY(float distance, float updateTime, int times) { tracking_.ShakeY(distance, updateTime, times); }
  void LimitWidth(float max, float min) { tracking_.LimitWidth({{max, min}}); }
  void FreeWidth() { tracking_.LimitWidth({}); }
  void FitScreen() { tracking_.FitScreen(); }  ///< fits the zoom to the screen

  float EndX() const { return tracking_.EndX(); }
  float EndY() const { return tracking_.EndY(); }

 private:
  void OnFrame(float seconds) override;

  /// The player's place, as far ahead as the framing looks.
  float AheadX(const Framing& framing) const;
  float PlayerY() const;
  void TrackPlayer(const Framing& framing, float seconds, float shiftX, float shiftY, bool trackingLock = false);
  bool FoeAhead(int cells) const;

  const stage::StageLogic& stage_;
  const player::PlayerParts& player_;
  const enemy::EnemyList& enemy_;
  const Framings framings_;
  Tracking tracking_;
};

}  // namespace game::world
