#include "button_bag.h"

namespace GameSystem::UI {

float Button_Bag::WindowX() const { return {}; }
float Button_Bag::WindowY() const { return {}; }
void Button_Bag::LoadFromSaveData() {}
void Button_Bag::SetInitialValues() {}
void Button_Bag::SetVisualize() {}
void Button_Bag::SetSync_Inventory_UpdateState() {}
void Button_Bag::SetSync_Inventory_UpdateContent() {}
void Button_Bag::SetSync_Inventory_UpdateLength() {}
void Button_Bag::SetDragButtonActivate(bool) {}
void Button_Bag::SetChainLock() {}
void Button_Bag::SetChainUnlock() {}
void Button_Bag::SetSync_UpdateStage() {}
void Button_Bag::SetSync_PlayerDead() {}
void Button_Bag::SetUnvisible() {}

}  // namespace GameSystem::UI
