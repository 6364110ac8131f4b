#include "hit_marks.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void OnDamage::Animation(ENUM::OnDamageEffect, float, float) {}
void FlashLightList::Animation(float, float, bool, bool) {}
void GuardCircleList::Animation(float, float, float, float, float, bool) {}
void ParryLight::Animation(float, float) {}
void ParryLight::SetSync_UpdateStage() {}
void BlackFlareList::Animation(float, float) {}

}  // namespace GameSystem::World2D::PhantomObject::Effect
