#include "fountain_window.h"

namespace GameSystem::UI {

void FountainWindow::SetSync_UpdateGrid() {}
void FountainWindow::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
