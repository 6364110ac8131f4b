#include "rope.h"

namespace GameSystem::World2D::PhantomObject::Effect {

int Rope::SetCreateRope(RopeCatgeory, int, bool, RopeAnchor, RopeAnchor, float) { return 0; }
void Rope::SetAddForce(int, int, float) {}
void Rope::SetDisconnect_START(int) {}
void Rope::SetDisconnect_END(int) {}
void Rope::SetDisconnect_INDEX(int, int) {}
void Rope::SetUnvisible() {}
void Rope::SetUnvisible(int) {}
void Rope::SetDestroy() {}
void Rope::SetDestroy(RopeCatgeory) {}

}  // namespace GameSystem::World2D::PhantomObject::Effect
