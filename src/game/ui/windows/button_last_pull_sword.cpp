#include "button_last_pull_sword.h"

namespace GameSystem::UI {

void Button_LastPullSword::SetSync_UpdateStage() {}
void Button_LastPullSword::SetSync_UpdatePlayerGrid() {}
void Button_LastPullSword::SetSync_UpdateInventoryState() {}
void Button_LastPullSword::SetUnvisible() {}

}  // namespace GameSystem::UI
