#include "lights.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void CircleLightList::Parry(float, float, float, bool) {}
void CircleLightList::Guard(float, float, float, bool) {}
void CircleLightList::Dodge(float, float, float, bool) {}
void CircleLightList::Unvisible() {}
void HealLightList::Animation(float, float) {}
void StunStar::Animation(float, float, float) {}
void StunStar::Unvisible() {}
void IssenLight::Animation(float, float, float) {}
void IssenLight::SetUnvisible() {}
void IssenLight::CreateAndUnvisible() {}
void IssenLight::DestroyMold() {}
void IssenLight::SetSync_UpdateStage() {}
void LightPole::Animation(float, float) {}
void LightPole::Unvisible() {}
void LightPole::DestroyMold() {}
void LightBall::Hold(float, float) {}
void LightBall::Release() {}
void LightBall::DestroyMold() {}

}  // namespace GameSystem::World2D::PhantomObject::Effect
