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

DragFrame::DragFrame(UIRoot& ui, const char* name, DragWindow::Measure room)
    : Feature(ui), view_(layer_, name), room_(room) {
  window_.OnMove.To<&DragFrame::OnMove>(*this);
  window_.OnFit.To<&DragFrame::OnMove>(*this);
  Hide();
}

engine::Box DragFrame::BoundsIn(float height) {
  constexpr float kEdge = 5;
  return engine::Box::Around({}, {kLayoutWidth - 2 * kEdge, height - 2 * kEdge});
}

void DragFrame::LoadPlace(engine::Point wanted) {
  window_.LoadPlace(wanted, room_);
  OnMove();
}

/// The handle lies beside its gauges, but stays on the screen when they leave it.
void DragFrame::OnMove() {
  const engine::Box room = BoundsIn(LayoutHeight());
  face_.Place({std::clamp(rest_.x, room.left - view_.X(), room.right - view_.X()),
               std::clamp(rest_.y, room.bottom - view_.Y(), room.top - view_.Y())});
  Follow();
}

DragWindow::Room CockpitFrame::Room() { return {BoundsIn(LayoutHeight()), {}}; }

void CockpitFrame::LoadPlace() {
  const auto& saved = ui_.Shared.SaveData.Property.CacheData();
  DragFrame::LoadPlace({saved.CockpitWindow_X, saved.CockpitWindow_Y});
}

void CockpitFrame::Follow() {
  ui_.SootCount.DragTo(Place());
  ui_.HP.DragTo(Place());
  ui_.StateBars.DragTo(Place());
  ui_.Command.DragTo(Place());
}

/// The map hangs from the upper edge, so its room is only as high as what is free of notches. Stored games tell its
/// place from an origin near that edge.
DragWindow::Room MapFrame::Room() {
  constexpr float kUp = 0.925f;  // of the way from the middle to the edge
  const engine::Screen& screen = engine::Screen::Get();
  const float height = 2 * screen.Interface.HalfHeight() * screen.SafeArea().Size().y / screen.Size().y;
  return {BoundsIn(height), {0, std::nearbyint(height / 2 * kUp)}};
}

void MapFrame::LoadPlace() {
  const auto& saved = ui_.Shared.SaveData.Property.CacheData();
  DragFrame::LoadPlace({saved.MapWindow_X, saved.MapWindow_Y});
}

void MapFrame::Follow() {
  ui_.Map.DragTo(Place());
  ui_.SoilIndicator.DragTo(Place());
}

}  // namespace game::ui
