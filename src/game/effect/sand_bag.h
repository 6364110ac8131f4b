#pragma once

namespace GameSystem::World2D::PhantomObject::Effect {

/// The sandbag of the training ground, on its chain.
class SandBag {
 public:
  void Visualize(float x, float y);
  void AddForce(float power);  ///< a blow; to the right when positive
  void Unvisible();
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
