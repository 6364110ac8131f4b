#pragma once

#include "game/core/names.h"

namespace GameSystem::World2D::PhantomObject::Effect {

/// The cut or the burst where a blow lands.
class OnDamage {
 public:
  void Animation(ENUM::OnDamageEffect effectName, float viewX, float viewY);
};

/// The flash where weapons meet.
class FlashLightList {
 public:
  void Animation(float x, float y, bool isPlayer, bool isEnemy);
};

/// The shield of light that stops a blow.
class GuardCircleList {
 public:
  void Animation(float x, float y, float shiftX, float shiftY, float speed, bool flip);
};

/// The crossed sparks of a parry.
class ParryLight {
 public:
  void Animation(float viewX, float viewY);
  void SetSync_UpdateStage();
};

/// Scraps of soot that fly from a dark blow.
class BlackFlareList {
 public:
  void Animation(float viewX, float viewY);
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
