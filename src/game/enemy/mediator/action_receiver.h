#pragma once

#include "engine/component.h"
#include "game/enemy/view/moment.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Mediator {

/// Shows and sounds what an enemy does: how it winds up, strikes and recovers.
class ActionReceiver : public engine::Component {
 public:
  ActionReceiver(Logic::LogicRoot& logic, View::ViewRoot& view);

  using Component::CancelAll;

 private:
  void OnChargeStart();
  void OnChargeSuspend();
  void OnAttackStart();
  void OnTrigger(int gun);
  void OnMagmaBallMiss(int gun);
  void OnAttackSuspend();
  void OnDelayStart();

  void ShowChargeBar(const DataAsset_EnemysAbility& ability);
  bool ThreatensPlayer(const DataAsset_EnemysAbility& ability) const;
  void CameraShakeX();
  void CameraShakeY();

  Logic::LogicRoot& logic_;
  View::ViewRoot& view_;
  View::Moment moment_;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Mediator
