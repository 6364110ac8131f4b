#pragma once

#include "engine/current.h"
#include "game/core/names.h"

namespace GameSystem::World2D::BackPict {

/// The picture behind the stage: it drifts against the hero's steps, and drops away when he leaves a field.
class BackPict : public engine::Current<BackPict> {
 public:
  void ToLoad(ENUM::StageCategory newCategory, float initialY);
  void ToZeroPosition();
  void ToScroll_FieldOut(float timeLength);
  void ToScroll_FieldIn(float timeLength);
  void ToScroll_WarpStart(float timeLength);
  void ToScroll_MoveForward(float timeLength);
  void ToScroll_MoveBackward(float timeLength);
};

}  // namespace GameSystem::World2D::BackPict
