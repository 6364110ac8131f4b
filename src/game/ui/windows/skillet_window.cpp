#include "skillet_window.h"

namespace GameSystem::UI {

void SkilletWindow::SetSync_UpdateGrid() {}
void SkilletWindow::SetSync_UpdateContent() {}
void SkilletWindow::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
