#include "button_injection.h"

namespace GameSystem::UI {

void Button_Injection::SetSync_Player_UpdateGrid() {}
void Button_Injection::SetSync_Inventory_UpdateState() {}
void Button_Injection::SetUnvisible() {}
void Button_Injection::SetDestroy() {}
float Button_Injection::HoldTimeLength() const { return {}; }

}  // namespace GameSystem::UI
