#pragma once

#include "engine/component.h"
#include "engine/current.h"
#include "framing.h"
#include "game/forward.h"
#include "tracking.h"

namespace GameSystem::World2D::CameraWork {

/// Where the world camera looks: the framings of the hero, of his fights and of his journeys.
class CameraWork : public engine::Current<CameraWork>, engine::Component {
 public:
  CameraWork(const World2D::Stage::Logic::LogicRoot& stage, const PhantomObject::Player::Model::PlayerParts& player,
             const PhantomObject::Enemy::EnemyManager& enemy);

  void ToTracking_UpdateGrid();  ///< after each step: the way ahead, or the foes on it
  void ToTracking_Default();     ///< as the ground there wants to be seen
  void ToTracking_Default(float timeLength);
  void ToTracking_Center();
  void ToTracking_FieldJointToForward(float timeLength, int differenceHeight, float shiftViewX, float shiftViewY);
  void ToTracking_FieldJointToBackward(float timeLength, int differenceHeight, float shiftViewX, float shiftViewY);
  void ToTracking_FieldJointToPassive(float timeLength, int differenceHeight, float shiftViewX, float shiftViewY);
  void ToTracking_Landing(float timeLength, float shiftViewX, float shiftViewY);
  void ToTracking_Recall(float timeLength);
  void ToTracking_Jumping(float timeLength);
  void ToTracking_SeemlessStageJoint(float timeLength, float shiftX, float shiftY);
  void RangeShootTracking(ENUM::PlayersAbility abilityName);  ///< pans ahead to see where a long shot lands

  /// By hand, along the camera's own curve. A locked move is not left for an unlocked one.
  void ToTracking(float timeLength, float newX, float newY, bool trackingLock);
  void ToTrackingXYS(float timeLength, float newX, float newY, float newSizePercent, bool trackingLock);
  void SetViewXY(float viewX, float viewY) { tracking_.SetXY(viewX, viewY); }
  void SetSuspendTracking() { tracking_.ToSuspend(); }
  void TrackingFreeze(float timeLength) { tracking_.Freeze(timeLength); }
  void ShakeX(float distance, float updateTime, int countLength) {
    tracking_.ShakeX(distance, updateTime, countLength);
  }
  void ShakeY(float distance, float updateTime, int countLength) {
    tracking_.ShakeY(distance, updateTime, countLength);
  }
  void SetActivateManualTrackingWidth(float max, float min) { tracking_.ManualWidth({{max, min}}); }
  void SetDeactiveManualTrackingWidth() { tracking_.ManualWidth({}); }
  void ToOptimize() { tracking_.ToOptimize(); }  ///< fits the zoom to the screen

  float IsTracking_EndX() const { return tracking_.EndX(); }
  float IsTracking_EndY() const { return tracking_.EndY(); }

 private:
  void OnFrame(float seconds) override;

  /// The player's place, as far ahead as the framing looks.
  float AheadX(const Framing& framing) const;
  float PlayerY() const;
  void ToTracking_Player(const Framing& framing, float timeLength, float shiftX, float shiftY,
                         bool trackingLock = false);
  bool FoeAhead(int cells) const;

  const World2D::Stage::Logic::LogicRoot& stage_;
  const PhantomObject::Player::Model::PlayerParts& player_;
  const PhantomObject::Enemy::EnemyManager& enemy_;
  const Framings framings_;
  World2D::CameraWork::Tracking tracking_;
};

}  // namespace GameSystem::World2D::CameraWork
