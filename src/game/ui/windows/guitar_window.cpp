#include "guitar_window.h"

namespace GameSystem::UI {

void GuitarWindow::Display(std::string_view, std::string_view, engine::Colour) {}
void GuitarWindow::Hide() {}
void GuitarWindow::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
