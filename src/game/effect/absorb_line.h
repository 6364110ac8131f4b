#pragma once

#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Effect {

/// Trails of soot that fly from where it was released to the player, wherever he goes.
class AbsorbLineManager {
 public:
  void SetAnimation(float startViewX, float startViewY, float endViewX, float endViewY);
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
