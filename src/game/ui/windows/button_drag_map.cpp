#include "button_drag_map.h"

#include <cmath>

#include "engine/screen.h"
#include "game/core/singleton_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

float Button_DragMap::Measure() {
  constexpr float kUp = 0.925f;
  const engine::Point safe = engine::Screen::Get().SafeArea().Size();
  const float height = safe.y / safe.x * STATIC::SCREEN_LAYOUT_WIDTH;
  shiftY_ = std::nearbyint(height / 2 * kUp);
  return height;
}

void Button_DragMap::LoadFromSaveData() {
  const auto& saved = ui_.Singleton.BinarySaveData.Property.CacheData();
  const float height = Measure();
  window_.SetContentSize_ToLoad({saved.MapWindow_X, saved.MapWindow_Y + shiftY_}, BoundsIn(height));
  Sync();
}

void Button_DragMap::SetInitialValues() {
  const float height = Measure();
  window_.SetContentSize_ToInitial({0, shiftY_}, BoundsIn(height));
  Sync();
}

void Button_DragMap::Sync() {
  ui_.Map.SetDragPositionXY(SaveWindowX(), SaveWindowY());
  ui_.NutrientIndicator.SetDragPositionXY(SaveWindowX(), SaveWindowY());
}

}  // namespace GameSystem::UI
