#include "button_drag_map.h"

#include <cmath>

#include "engine/screen.h"
#include "game/core/singleton_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

DragWindow::Room Button_DragMap::Room() {
  constexpr float kUp = 0.925f;
  const engine::Screen& screen = engine::Screen::Get();
  const float height = 2 * screen.Interface.HalfHeight() * screen.SafeArea().Size().y / screen.Size().y;
  return {BoundsIn(height), {0, std::nearbyint(height / 2 * kUp)}};
}

void Button_DragMap::LoadFromSaveData() {
  const auto& saved = ui_.Singleton.BinarySaveData.Property.CacheData();
  window_.SetContentSize_ToLoad({saved.MapWindow_X, saved.MapWindow_Y}, Room);
  Sync();
}

void Button_DragMap::SetInitialValues() {
  window_.SetContentSize_ToInitial({0, 0}, Room);
  Sync();
}

void Button_DragMap::Sync() {
  ui_.Map.SetDragPositionXY(window_.LocalX(), window_.LocalY());
  ui_.NutrientIndicator.SetDragPositionXY(window_.LocalX(), window_.LocalY());
}

}  // namespace GameSystem::UI
