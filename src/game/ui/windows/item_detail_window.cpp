#include "item_detail_window.h"

namespace GameSystem::UI {

bool ItemDetailWindow::IsVisualized() const { return {}; }
int ItemDetailWindow::VisualizeItemBoxIndex() const { return {}; }
float ItemDetailWindow::WindowPosition_X() const { return {}; }
float ItemDetailWindow::WindowPosition_Y() const { return {}; }
bool ItemDetailWindow::SelectWashCountSoot() const { return {}; }
ENUM::Enchant ItemDetailWindow::SelectWashEnchant() const { return {}; }
void ItemDetailWindow::SetContentSize_ToLoad() {}
void ItemDetailWindow::SetContentSize_ToInitial() {}
void ItemDetailWindow::SetVisualize(int) {}
void ItemDetailWindow::SetUnvisible() {}
void ItemDetailWindow::SetSync_UpdatePlayerGrid() {}

}  // namespace GameSystem::UI
