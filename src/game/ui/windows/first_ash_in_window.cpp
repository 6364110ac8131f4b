#include "first_ash_in_window.h"

namespace GameSystem::UI {

void FirstAshInWindow::SetAnimation(float, float, float) {}
void FirstAshInWindow::SetUnvisible() {}
void FirstAshInWindow::DestroyMold() {}

}  // namespace GameSystem::UI
