#pragma once

#include "engine/current.h"
#include "game/core/names.h"
#include "game/forward.h"

namespace GameSystem::World2D::CameraWork {

/// Pans to see where a long shot lands.
class RangeShoot {
 public:
  void RangeShootTracking(ENUM::PlayersAbility abilityName);
};

/// Where the world camera looks: the framings of the hero, of his fights and of his journeys.
class CameraWork : public engine::Current<CameraWork> {
 public:
  CameraWork(const World2D::Stage::Logic::LogicRoot& stage, const PhantomObject::Player::Model::PlayerModel& player,
             const PhantomObject::Enemy::EnemyManager& enemy);

  void ToTracking_UpdateGrid();  ///< after each step: the way ahead, or the foes on it
  void ToTracking_Default();
  void ToTracking_Default(float timeLength);
  void ToTracking_Center();
  void ToTracking_Right();
  void ToTracking_FieldJointToForward(float timeLength, int differenceHeight, float shiftViewX, float shiftViewY);
  void ToTracking_FieldJointToBackward(float timeLength, int differenceHeight, float shiftViewX, float shiftViewY);
  void ToTracking_FieldJointToPassive(float timeLength, int differenceHeight, float shiftViewX, float shiftViewY);
  void ToTracking_Landing(float timeLength, float shiftViewX, float shiftViewY);
  void ToTracking_Recall(float timeLength);
  void ToTracking_Jumping(float timeLength);
  void ToTracking_SeemlessStageJoint(float timeLength, float shiftX, float shiftY);

  /// By hand, along the camera's own curve. A locked move is not left for an unlocked one.
  void ToTracking(float timeLength, float newX, float newY, bool trackingLock);
  void ToTrackingXYS(float timeLength, float newX, float newY, float newSizePercent, bool trackingLock);
  void SetViewXY(float viewX, float viewY);
  void SetSuspendTracking();
  void TrackingFreeze(float timeLength);
  void ShakeX(float distance, float updateTime, int countLength);
  void ShakeY(float distance, float updateTime, int countLength);
  void SetActivateManualTrackingWidth(float max, float min);
  void SetDeactiveManualTrackingWidth();
  void ToOptimize();  ///< fits the zoom to the screen

  bool IsTracking() const;
  float IsTracking_EndX() const;
  float IsTracking_EndY() const;
  float X() const;
  float Y() const;
  float Size() const;  ///< half the height of what is seen

  World2D::CameraWork::RangeShoot RangeShoot;
};

}  // namespace GameSystem::World2D::CameraWork
