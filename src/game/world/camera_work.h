#pragma once

#include "engine/component.h"
#include "engine/current.h"
#include "framing.h"
#include "game/forward.h"
#include "tracking.h"

namespace game::world {

/// Where the world camera looks: the framings of the hero, of his fights and of his journeys.
class CameraWork : public engine::Current<CameraWork>, engine::Component {
 public:
  CameraWork(const stage::LogicRoot& stage, const player::PlayerParts& player, const enemy::EnemyManager& enemy);

  void FollowStep();    ///< after each step: the way ahead, or the foes on it
  void TrackDefault();  ///< as the ground there wants to be seen
  void TrackDefault(float timeLength);
  void TrackCenter();
  void TrackFieldForward(float timeLength, int differenceHeight, float shiftViewX, float shiftViewY);
  void TrackFieldBackward(float timeLength, int differenceHeight, float shiftViewX, float shiftViewY);
  void TrackFieldFall(float timeLength, int differenceHeight, float shiftViewX, float shiftViewY);
  void TrackLanding(float timeLength, float shiftViewX, float shiftViewY);
  void TrackRecall(float timeLength);
  void TrackJump(float timeLength);
  void TrackStageJoint(float timeLength, float shiftX, float shiftY);
  void TrackLongShot(PlayersAbility abilityName);  ///< pans ahead to see where a long shot lands

  /// By hand, along the camera's own curve. A locked move is not left for an unlocked one.
  void TrackTo(float timeLength, float newX, float newY, bool trackingLock);
  void ZoomTo(float timeLength, float newX, float newY, float newSizePercent, bool trackingLock);
  void ViewXY(float viewX, float viewY) { tracking_.XY(viewX, viewY); }
  void Suspend() { tracking_.Suspend(); }
  void Freeze(float timeLength) { tracking_.Freeze(timeLength); }
  void ShakeX(float distance, float updateTime, int countLength) {
    tracking_.ShakeX(distance, updateTime, countLength);
  }
  void ShakeY(float distance, float updateTime, int countLength) {
    tracking_.ShakeY(distance, updateTime, countLength);
  }
  void LimitWidth(float max, float min) { tracking_.ManualWidth({{max, min}}); }
  void FreeWidth() { tracking_.ManualWidth({}); }
  void FitScreen() { tracking_.FitScreen(); }  ///< fits the zoom to the screen

  float EndX() const { return tracking_.EndX(); }
  float EndY() const { return tracking_.EndY(); }

 private:
  void OnFrame(float seconds) override;

  /// The player's place, as far ahead as the framing looks.
  float AheadX(const Framing& framing) const;
  float PlayerY() const;
  void TrackPlayer(const Framing& framing, float timeLength, float shiftX, float shiftY, bool trackingLock = false);
  bool FoeAhead(int cells) const;

  const stage::LogicRoot& stage_;
  const player::PlayerParts& player_;
  const enemy::EnemyManager& enemy_;
  const Framings framings_;
  Tracking tracking_;
};

}  // namespace game::world
