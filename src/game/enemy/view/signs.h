#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"
#include "game/paper/effect.h"

namespace game::enemy::view {

/// A sign over a keeper who is open to blows for a while.
class VulnerableSign {
 public:
  explicit VulnerableSign(engine::Node& enemy);

  void Show(engine::Point place, float seconds);
  void Hide();

 private:
  paper::Effect effect_;
  engine::CountTimer time_;
};

/// A flash over an enemy that has noticed the player.
class NoticeSign {
 public:
  NoticeSign(const EnemyLogic& logic, engine::Node& enemy);

  void Show();
  void Hide() { effect_.Stop(); }

 private:
  const EnemyLogic& logic_;
  paper::Effect effect_;
};

}  // namespace game::enemy::view
