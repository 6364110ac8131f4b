#include "button_drag_cockpict.h"

#include "game/core/singleton_root.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/spot.h"

namespace GameSystem::UI {

DragWindow::Room Button_DragCockpict::Room() { return {BoundsIn(LayoutHeight()), {}}; }

void Button_DragCockpict::LoadFromSaveData() {
  const auto& saved = ui_.Singleton.BinarySaveData.Property.CacheData();
  window_.SetContentSize_ToLoad({saved.CockpitWindow_X, saved.CockpitWindow_Y}, Room);
  Sync();
}

void Button_DragCockpict::SetInitialValues() {
  window_.SetContentSize_ToInitial({0, 0}, Room);
  Sync();
}

void Button_DragCockpict::Sync() {
  const float x = WindowX(), y = WindowY();
  ui_.CountSoot.SetDragPositionXY(x, y);
  ui_.HP.SetDragPositionXY(x, y);
  ui_.VariantStatesV2.SetDragPositionXY(x, y);
  ui_.Command.SetDragPositionXY(x, y);
}

}  // namespace GameSystem::UI
