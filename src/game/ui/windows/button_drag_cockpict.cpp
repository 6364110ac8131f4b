#include "button_drag_cockpict.h"

namespace GameSystem::UI {

void Button_DragCockpict::Display() {}
void Button_DragCockpict::Hide() {}
void Button_DragCockpict::LoadFromSaveData() {}
void Button_DragCockpict::SetInitialValues() {}
float Button_DragCockpict::WindowX() const { return {}; }
float Button_DragCockpict::WindowY() const { return {}; }

}  // namespace GameSystem::UI
