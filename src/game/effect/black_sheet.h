#pragma once

#include "engine/component.h"
#include "engine/curve.h"
#include "engine/frame.h"

namespace GameSystem::World2D::PhantomObject::Effect {

/// A dark sheet behind a moment that counts. It fades in real time; a weaker moment does not end a stronger one.
class BlackSheet : engine::Component {
 public:
  BlackSheet();

  void Animation(float realTimeLength, int priority, float x, float y, float z, float startAlpha, float endAlpha);
  void Unvisible(int priority);

 private:
  void OnFrame(float seconds) override;
  void Show(float share);

  engine::Sheet sheet_;
  engine::Curve curve_;
  float timer_ = 0;
  float timeLength_ = 0;
  int priority_ = -1;
  float startAlpha_ = 0, endAlpha_ = 0;
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
