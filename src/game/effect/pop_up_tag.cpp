#include "pop_up_tag.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void PopUpTag::Dodge(float, float) {}
void PopUpTag::Guard(float, float) {}
void PopUpTag::Parry(float, float) {}
void PopUpTag::Poison(float, float) {}
void PopUpTag::Sleep(float, float) {}
void PopUpTag::Bind(float, float) {}

}  // namespace GameSystem::World2D::PhantomObject::Effect
