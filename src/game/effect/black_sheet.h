#pragma once

#include "engine/curve.h"
#include "engine/frame.h"
#include "engine/real_timer.h"

namespace game::effect {

/// A dark sheet behind a moment that counts. It fades in real time; a weaker moment does not end a stronger one.
class BlackSheet {
 public:
  BlackSheet();

  void Play(float realSeconds, int priority, float x, float y, float z, float startAlpha, float endAlpha);
  void Hide(int priority);

 private:
  void OnTimer();

  engine::Sheet sheet_;
  engine::Curve curve_;
  engine::RealTimer timer_;
  int priority_ = -1;
  float startAlpha_ = 0, endAlpha_ = 0;
};

}  // namespace game::effect
