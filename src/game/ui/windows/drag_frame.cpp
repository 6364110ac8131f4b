#include "drag_frame.h"

#include <algorithm>
#include <cmath>

#include "engine/screen.h"
#include "game/core/save/binary_save_data.h"
#include "game/core/singleton_root.h"
#include "game/core/static.h"
#include "game/ui/status/command_manager.h"
#include "game/ui/status/count_soot.h"
#include "game/ui/status/hp.h"
#include "game/ui/status/map.h"
#include "game/ui/status/nutrient_indicator.h"
#include "game/ui/status/variant_states.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/spot.h"

namespace game::ui {

DragFrame::DragFrame(UIRoot& ui, const char* name)
    : Feature(ui), view_(layer_, name), handle_(view_, {15, 15}), window_(view_, handle_), face_(view_.Get("Face")) {
  window_.OnMove.To<&DragFrame::OnMove>(*this);
  window_.OnFit.To<&DragFrame::OnMove>(*this);
  Show(false);
}

engine::Box DragFrame::BoundsIn(float height) {
  constexpr float kContent = 10;
  return engine::Box::Around({}, {SCREEN_LAYOUT_WIDTH - kContent, height - kContent});
}

/// It lies beside its gauges, but does not leave the screen with them.
void DragFrame::PlaceHandle() {
  const engine::Box room = BoundsIn(LayoutHeight());
  face_.Place({std::clamp(rest_.x, room.left - view_.X(), room.right - view_.X()),
               std::clamp(rest_.y, room.bottom - view_.Y(), room.top - view_.Y())});
  handle_.Place(face_.Place());
}

void DragFrame::OnMove() {
  PlaceHandle();
  Sync();
}

void DragFrame::Show(bool shown) {
  PlaceHandle();
  view_.Visible(shown);
  if (shown) {
    window_.Activate();
  } else {
    window_.Deactivate();
  }
}

DragWindow::Room Button_DragCockpict::Room() { return {BoundsIn(LayoutHeight()), {}}; }

void Button_DragCockpict::LoadFromSaveData() {
  const auto& saved = ui_.Singleton.BinarySaveData.Property.CacheData();
  window_.LoadPlace({saved.CockpitWindow_X, saved.CockpitWindow_Y}, Room);
  Sync();
}

void Button_DragCockpict::ResetPlace() {
  window_.ResetPlace({0, 0}, Room);
  Sync();
}

void Button_DragCockpict::Sync() {
  const float x = WindowX(), y = WindowY();
  ui_.CountSoot.DragTo(x, y);
  ui_.HP.DragTo(x, y);
  ui_.VariantStatesV2.DragTo(x, y);
  ui_.Command.DragTo(x, y);
}

DragWindow::Room Button_DragMap::Room() {
  constexpr float kUp = 0.925f;
  const engine::Screen& screen = engine::Screen::Get();
  const float height = 2 * screen.Interface.HalfHeight() * screen.SafeArea().Size().y / screen.Size().y;
  return {BoundsIn(height), {0, std::nearbyint(height / 2 * kUp)}};
}

void Button_DragMap::LoadFromSaveData() {
  const auto& saved = ui_.Singleton.BinarySaveData.Property.CacheData();
  window_.LoadPlace({saved.MapWindow_X, saved.MapWindow_Y}, Room);
  Sync();
}

void Button_DragMap::ResetPlace() {
  window_.ResetPlace({0, 0}, Room);
  Sync();
}

void Button_DragMap::Sync() {
  ui_.Map.DragTo(window_.LocalX(), window_.LocalY());
  ui_.NutrientIndicator.DragTo(window_.LocalX(), window_.LocalY());
}

}  // namespace game::ui
