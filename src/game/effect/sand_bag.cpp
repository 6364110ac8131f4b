#include "sand_bag.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void SandBag::Visualize(float, float) {}
void SandBag::AddForce(float) {}
void SandBag::Unvisible() {}

}  // namespace GameSystem::World2D::PhantomObject::Effect
