#include "button_carry_void.h"

namespace GameSystem::UI {

void Button_CarryVoid::SetSync_VoidSwordDown() {}
void Button_CarryVoid::SetSync_UpdatePlayerGrid() {}
void Button_CarryVoid::SetUnvisible() {}
void Button_CarryVoid::SetVisualize(bool) {}
void Button_CarryVoid::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
