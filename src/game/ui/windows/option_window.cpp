#include "option_window.h"

namespace GameSystem::UI {

bool OptionWindow::IsVisualized() const { return {}; }
void OptionWindow::SetVisualize() {}
void OptionWindow::SetDestroy() {}

}  // namespace GameSystem::UI
