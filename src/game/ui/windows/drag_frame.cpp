#include "drag_frame.h"

#include <algorithm>
#include <cmath>

#include "engine/screen.h"
#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/ui/status/command_signs.h"
#include "game/ui/status/hp.h"
#include "game/ui/status/map.h"
#include "game/ui/status/soil_indicator.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/status/state_bars.h"
#include "game/ui/widgets/spot.h"

namespace game::ui {

DragFrame::DragFrame(UIRoot& ui, const char* name)
    : Feature(ui), view_(layer_, name), handle_(view_, {15, 15}), window_(view_, handle_), face_(view_.Get("Face")) {
  window_.OnMove.To<&DragFrame::OnMove>(*this);
  window_.OnFit.To<&DragFrame::OnMove>(*this);
  Visible(false);
}

engine::Box DragFrame::BoundsIn(float height) {
  constexpr float kContent = 10;
  return engine::Box::Around({}, {kLayoutWidth - kContent, height - kContent});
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
  Follow();
}

void DragFrame::Visible(bool shown) {
  PlaceHandle();
  view_.Visible(shown);
  if (shown) {
    window_.Activate();
  } else {
    window_.Deactivate();
  }
}

DragWindow::Room CockpitFrame::Room() { return {BoundsIn(LayoutHeight()), {}}; }

void CockpitFrame::LoadPlace() {
  const auto& saved = ui_.Shared.SaveData.Property.CacheData();
  window_.LoadPlace({saved.CockpitWindow_X, saved.CockpitWindow_Y}, Room);
  Follow();
}

void CockpitFrame::ResetPlace() {
  window_.ResetPlace({0, 0}, Room);
  Follow();
}

void CockpitFrame::Follow() {
  const float x = WindowX(), y = WindowY();
  ui_.SootCount.DragTo(x, y);
  ui_.HP.DragTo(x, y);
  ui_.StateBars.DragTo(x, y);
  ui_.Command.DragTo(x, y);
}

DragWindow::Room MapFrame::Room() {
  constexpr float kUp = 0.925f;
  const engine::Screen& screen = engine::Screen::Get();
  const float height = 2 * screen.Interface.HalfHeight() * screen.SafeArea().Size().y / screen.Size().y;
  return {BoundsIn(height), {0, std::nearbyint(height / 2 * kUp)}};
}

void MapFrame::LoadPlace() {
  const auto& saved = ui_.Shared.SaveData.Property.CacheData();
  window_.LoadPlace({saved.MapWindow_X, saved.MapWindow_Y}, Room);
  Follow();
}

void MapFrame::ResetPlace() {
  window_.ResetPlace({0, 0}, Room);
  Follow();
}

void MapFrame::Follow() {
  ui_.Map.DragTo(window_.LocalX(), window_.LocalY());
  ui_.SoilIndicator.DragTo(window_.LocalX(), window_.LocalY());
}

}  // namespace game::ui
