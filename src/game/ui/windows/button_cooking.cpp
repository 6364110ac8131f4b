#include "button_cooking.h"

namespace GameSystem::UI {

void Button_Cooking::SetSync_UpdatePlayerGrid() {}
void Button_Cooking::SetSync_UpdateInventoryState() {}
void Button_Cooking::SetSync_UpdateSkilletCreate() {}
void Button_Cooking::SetSync_UpdateSkilletContent() {}
void Button_Cooking::Display() {}
void Button_Cooking::Hide() {}

}  // namespace GameSystem::UI
