#include "button_exchange_equip.h"

namespace GameSystem::UI {

float Button_ExchangeEquip::WindowX() const { return {}; }
float Button_ExchangeEquip::WindowY() const { return {}; }
void Button_ExchangeEquip::SetContentSize_ToLoad() {}
void Button_ExchangeEquip::SetContentSize_ToInitial() {}
void Button_ExchangeEquip::SetSync_FirstTime() {}
void Button_ExchangeEquip::SetSync_UpdateMAIN() {}
void Button_ExchangeEquip::SetSync_UpdateSUB() {}
void Button_ExchangeEquip::SetSync_Exchange() {}
void Button_ExchangeEquip::SetDragButtonActivate(bool) {}
void Button_ExchangeEquip::SetChainLock() {}
void Button_ExchangeEquip::SetChainUnlock() {}
void Button_ExchangeEquip::SetSync_UpdateStage() {}
void Button_ExchangeEquip::SetSync_PlayerDead() {}
void Button_ExchangeEquip::SetUnvisible() {}

}  // namespace GameSystem::UI
