#pragma once

#include "engine/count_timer.h"
#include "engine/slots.h"
#include "game/forward.h"
#include "game/paper/effect.h"

namespace game::enemy::view {

/// Signs over an enemy that is open to blows for a while.
class VulnerableSigns {
 public:
  explicit VulnerableSigns(engine::Node& enemy) : signs_(enemy) {}

  void Show(engine::Point place, float seconds);
  void Hide();

 private:
  class Sign {
   public:
    Sign(engine::Node& enemy, int slot);

    void Show(engine::Point place, float seconds);
    void Hide();
    bool IsShown() const { return time_.Enabled(); }

   private:
    paper::Effect effect_;
    engine::CountTimer time_;
  };

  engine::Slots<Sign, 4> signs_;
};

/// A flash over an enemy that has noticed the player.
class NoticeSign {
 public:
  NoticeSign(const EnemyLogic& logic, engine::Node& enemy);

  void Show();
  void Hide();

 private:
  const EnemyLogic& logic_;
  paper::Effect shadow_;
  paper::Effect body_;
};

}  // namespace game::enemy::view
