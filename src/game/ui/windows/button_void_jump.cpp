#include "button_void_jump.h"

namespace GameSystem::UI {

void Button_VoidJump::SetSync_UpdateStage() {}
void Button_VoidJump::SetSync_UpdatePlayerGrid() {}
void Button_VoidJump::SetSync_AteFood() {}
void Button_VoidJump::SetVisualize() {}
void Button_VoidJump::SetUnvisible() {}

}  // namespace GameSystem::UI
