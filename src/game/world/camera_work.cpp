#include "camera_work.h"

namespace GameSystem::World2D::CameraWork {

void RangeShoot::RangeShootTracking(ENUM::PlayersAbility) {}
CameraWork::CameraWork(const World2D::Stage::Logic::LogicRoot&, const PhantomObject::Player::Model::PlayerModel&,
                       const PhantomObject::Enemy::EnemyManager&) {}
void CameraWork::ToTracking_UpdateGrid() {}
void CameraWork::ToTracking_Default() {}
void CameraWork::ToTracking_Default(float) {}
void CameraWork::ToTracking_Center() {}
void CameraWork::ToTracking_Right() {}
void CameraWork::ToTracking_FieldJointToForward(float, int, float, float) {}
void CameraWork::ToTracking_FieldJointToBackward(float, int, float, float) {}
void CameraWork::ToTracking_FieldJointToPassive(float, int, float, float) {}
void CameraWork::ToTracking_Landing(float, float, float) {}
void CameraWork::ToTracking_Recall(float) {}
void CameraWork::ToTracking_Jumping(float) {}
void CameraWork::ToTracking_SeemlessStageJoint(float, float, float) {}
void CameraWork::ToTracking(float, float, float, bool) {}
void CameraWork::ToTrackingXYS(float, float, float, float, bool) {}
void CameraWork::SetViewXY(float, float) {}
void CameraWork::SetSuspendTracking() {}
void CameraWork::TrackingFreeze(float) {}
void CameraWork::ShakeX(float, float, int) {}
void CameraWork::ShakeY(float, float, int) {}
void CameraWork::SetActivateManualTrackingWidth(float, float) {}
void CameraWork::SetDeactiveManualTrackingWidth() {}
void CameraWork::ToOptimize() {}
bool CameraWork::IsTracking() const { return false; }
float CameraWork::IsTracking_EndX() const { return 0; }
float CameraWork::IsTracking_EndY() const { return 0; }
float CameraWork::X() const { return 0; }
float CameraWork::Y() const { return 0; }
float CameraWork::Size() const { return 0; }

}  // namespace GameSystem::World2D::CameraWork
