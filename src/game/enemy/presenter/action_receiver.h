#pragma once

#include "engine/component.h"
#include "game/enemy/view/moment.h"
#include "game/forward.h"

namespace game::enemy {

/// Shows and sounds what an enemy does: how it winds up, strikes and recovers.
class ActionReceiver : public engine::Component {
 public:
  ActionReceiver(LogicRoot& logic, view::ViewRoot& view);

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

  LogicRoot& logic_;
  view::ViewRoot& view_;
  view::Moment moment_;
};

}  // namespace game::enemy
