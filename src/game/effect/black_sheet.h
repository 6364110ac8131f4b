#pragma once

#include "engine/curve.h"
#include "engine/real_timer.h"
#include "engine/sheet.h"
#include "game/core/measures.h"

namespace game::effect {

/// Darkens all behind a depth while something important happens. A lower priority does not end a higher one while that
/// runs, but moves it to its own depth. A sheet that stays dark after its time obeys anyone.
class BlackSheet {
 public:
  BlackSheet();

  /// Unless said, all behind the player is dim for a moment, and clears.
  void Play(float realSeconds, int priority = 1, float depth = kPlayerShadowDepth, float startAlpha = 0.52f,
            float endAlpha = 0);
  void Hide(int priority);

 private:
  void OnTimer();

  engine::Sheet sheet_;
  engine::Curve curve_;  // from the first alpha to the last
  engine::RealTimer timer_;
  int priority_ = -1;  // of what runs, or ran last
  float startAlpha_ = 0, endAlpha_ = 0;
};

}  // namespace game::effect
