#include "button_drag_map.h"

namespace GameSystem::UI {

void Button_DragMap::Display() {}
void Button_DragMap::Hide() {}
void Button_DragMap::LoadFromSaveData() {}
void Button_DragMap::SetInitialValues() {}
float Button_DragMap::SaveWindowX() const { return {}; }
float Button_DragMap::SaveWindowY() const { return {}; }

}  // namespace GameSystem::UI
