#include "drag_frame.h"

#include <algorithm>

#include "game/core/static.h"
#include "game/ui/widgets/spot.h"

namespace GameSystem::UI {

DragFrame::DragFrame(UIRoot& ui, const char* name)
    : Feature(ui), view_(layer_, name), handle_(view_, {15, 15}), window_(view_, handle_), face_(view_.Get("Face")) {
  window_.OnMove.To<&DragFrame::Event_Move>(*this);
  window_.OnFit.To<&DragFrame::Event_Move>(*this);
  Show(false);
}

engine::Box DragFrame::BoundsIn(float height) {
  constexpr float kContent = 10;
  return engine::Box::Around({}, {STATIC::SCREEN_LAYOUT_WIDTH - kContent, height - kContent});
}

/// It lies beside its gauges, but does not leave the screen with them.
void DragFrame::PlaceHandle() {
  const engine::Box room = BoundsIn(LayoutHeight());
  face_.Place({std::clamp(rest_.x, room.left - view_.X(), room.right - view_.X()),
               std::clamp(rest_.y, room.bottom - view_.Y(), room.top - view_.Y())});
  handle_.Place(face_.Place());
}

void DragFrame::Event_Move() {
  PlaceHandle();
  Sync();
}

void DragFrame::Show(bool shown) {
  PlaceHandle();
  view_.Visible(shown);
  if (shown) {
    window_.SetButtonActivate();
  } else {
    window_.SetDeactive();
  }
}

}  // namespace GameSystem::UI
