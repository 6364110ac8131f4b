#include "button_take_drop_item.h"

namespace GameSystem::UI {

void Button_TakeDropItem::SetSync_Player_UpdateGrid() {}
void Button_TakeDropItem::SetSync_DropItem_KickUp() {}
void Button_TakeDropItem::SetSync_DropItem_OnPut() {}
void Button_TakeDropItem::SetUnvisibleAll() {}
void Button_TakeDropItem::SetUnvisible(int) {}
void Button_TakeDropItem::DestroyMold() {}

}  // namespace GameSystem::UI
