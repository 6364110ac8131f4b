#pragma once

namespace GameSystem::World2D::PhantomObject::Effect {

/// The posts that hold a character's chains.
class Pile {
 public:
  void SetVisualize(float x, float y, float z);
  void SetUnvisible();
  void SetDestroy();
};

/// The bear trap that bites a character.
class BindTrapBite {
 public:
  void SetVisualize();
  void SetUnvisible();
  void SetDestroy();
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
