#include "button_inventory.h"

namespace GameSystem::UI {

bool Button_Inventory::IsVisualized() const { return {}; }
float Button_Inventory::WindowPosition_X() const { return {}; }
float Button_Inventory::WindowPosition_Y() const { return {}; }
void Button_Inventory::SetContentSize_ToLoad() {}
void Button_Inventory::SetContentSize_ToInitial() {}
void Button_Inventory::SetVisualize() {}
void Button_Inventory::SetUnvisible(float) {}
void Button_Inventory::VisualizeAnimation(float, float, float) {}
float Button_Inventory::VisualizeAnimationY() const { return {}; }
void Button_Inventory::SetSync_Player_Inventory_UpdateContent() {}
void Button_Inventory::SetEatTimeLength(int) {}
float Button_Inventory::GetEatTimeLength() const { return {}; }

}  // namespace GameSystem::UI
