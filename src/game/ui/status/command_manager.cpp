#include "command_manager.h"

namespace GameSystem::UI {

void CommandManager::SetSync_UpdateEquip() {}
void CommandManager::SetSync_UpdateEquip(bool, bool) {}
void CommandManager::SetSync_FlickParry_Start(float) {}
void CommandManager::SetSync_FlickParry_Healing() {}
void CommandManager::SetSync_PassiveParry_UpdateState_Activate(float, float) {}
void CommandManager::SetSync_PassiveParry_UpdateState_Deactivate(float) {}
void CommandManager::SetSync_PassiveParry_Healing() {}
void CommandManager::SetSync_HoldGuard_UpdateValue(float) {}
void CommandManager::SetSync_FlickGuard_UpdateValue(float) {}
void CommandManager::SetSync_PassiveGuard_UpdateValue(float) {}
void CommandManager::SetDragPositionXY(float, float) {}

}  // namespace GameSystem::UI
