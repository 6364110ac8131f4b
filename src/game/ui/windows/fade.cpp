#include "fade.h"

namespace GameSystem::UI {

void Fade::SetUnvisible() {}
void Fade::SetAnimation(float, float, float) {}
void Fade::SetAnimation(float, float, float, float) {}

}  // namespace GameSystem::UI
