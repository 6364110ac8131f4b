#include "markers.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void RollRiseTrail::Animation(float, float) {}
void RollRiseTrail::SetUnvisibleAll() {}
void RollRiseTrail::SetSync_UpdateStage() {}
bool BreakLeaf::Animation(float, float, float) { return false; }
void BreakLeaf::DestroyMold() {}
void BreakLeaf::SetSync_UpdateStage() {}
void DropOwl::Animation(float, float, float) {}
void DropOwl::Unvisible() {}
void DropOwl::SetSync_UpdateStage() {}
void Flag::Animation(float, float, float) {}
void Flag::SetSync_UpdateStage() {}
void GroundPinArrow::PinArc(float, float, float) {}
void GroundPinArrow::PinFall(float, float, float) {}
void WhipHook::ToHook(float, float) {}
void WhipHook::ToCushion(float, float) {}

}  // namespace GameSystem::World2D::PhantomObject::Effect
