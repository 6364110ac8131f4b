#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::player {

/// The player's stagger, in which he can do almost nothing. Another one while it lasts has no effect.
class Stagger {
 public:
  engine::Event<> OnActiveChange;  ///< at its start and at its end

  Stagger() { timer_.OnEnd.To<&Stagger::OnEnd>(*this); }

  void Start(StaggerKind category, float seconds) {
    if (IsActive()) return;
    category_ = category;
    timer_.Start(seconds);
    OnActiveChange();
  }

  bool IsActive() const { return timer_.Enabled(); }
  float Length() const { return IsActive() ? timer_.Length() : 0; }
  StaggerKind Category() const { return IsActive() ? category_ : StaggerKind(); }

 private:
  void OnEnd() { OnActiveChange(); }

  StaggerKind category_{};
  engine::CountTimer timer_;
};

}  // namespace game::player
