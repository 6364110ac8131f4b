#pragma once

#include "effect_set.h"

namespace GameSystem::World2D::PhantomObject::Effect {

/// The posts that hold a character's chains.
class Pile {
 public:
  void SetVisualize(float x, float y, float z);
  void SetUnvisible() { posts_.Stop(); }
  void SetDestroy() { posts_.Stop(); }

 private:
  EffectSet posts_{"ChainPost", 8};
};

/// The bear trap that bites a character.
class BindTrapBite {
 public:
  explicit BindTrapBite(engine::Node& character) : bite_(character, "BindTrapBite") {}

  void SetVisualize() { bite_.Play("SHOW"); }
  void SetUnvisible() { bite_.Stop(); }
  void SetDestroy() { bite_.Stop(); }

 private:
  paper::Effect bite_;
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
