#include "hp.h"

namespace GameSystem::UI {

void HP::SetUpdateEquip() {}
void HP::SetUpdateHP() {}
void HP::SetUnvisible() {}
void HP::SetDragPositionXY(float, float) {}
void HP::UpdateLock(bool) {}

}  // namespace GameSystem::UI
