#include "button_item_bank.h"

namespace GameSystem::UI {

void Button_ItemBank::SetSync_Player_UpdateGrid() {}
void Button_ItemBank::SetSync_ItemBank_UpdateContent() {}
void Button_ItemBank::SetSync_Stage_ItemBank_UpdateContent(int) {}
void Button_ItemBank::Hide() {}
void Button_ItemBank::SetSync_UpdateStage() {}
int Button_ItemBank::SelectItemBankIndex() const { return {}; }
void Button_ItemBank::SelectItemBankIndex(int) {}
bool Button_ItemBank::IsVisualized() const { return {}; }

}  // namespace GameSystem::UI
