#include "count_soot.h"

namespace GameSystem::UI {

void CountSoot::SetSync_UpdateMainEquip() {}
void CountSoot::SetSync_UpdateCountSoot() {}
void CountSoot::SetUnvisible() {}
void CountSoot::SetAnimation_ReplaceBunny() {}
void CountSoot::SetDragPositionXY(float, float) {}

}  // namespace GameSystem::UI
