#include "message_box.h"

namespace GameSystem::UI {

void MessageBox::Display(std::string_view) {}
void MessageBox::Display(ENUM::TextID) {}
void MessageBox::Hide() {}
void MessageBox::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
