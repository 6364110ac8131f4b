#pragma once

#include "engine/count_timer.h"
#include "engine/event.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Inventory {

/// The quick change of the two weapons: a moment to grasp, and a while until the next one.
class Exchange {
 public:
  engine::Event<> OnExcute;

  Exchange() { wait_.OnEnd.To<&Exchange::Event_Waited>(*this); }

  bool Start() {
    if (IsActive()) return false;
    wait_.Start(kWait);
    delay_.Start(kWait + kDelay);
    return true;
  }
  bool IsActive() const { return wait_.Enabled() || delay_.Enabled(); }

 private:
  static constexpr float kWait = 0.05f;
  static constexpr float kDelay = 0.64f;

  void Event_Waited() { OnExcute(); }

  engine::CountTimer wait_;
  engine::CountTimer delay_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Inventory
