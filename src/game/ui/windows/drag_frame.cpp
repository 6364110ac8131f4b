#include "drag_frame.h"

#include "game/core/static.h"

namespace GameSystem::UI {

DragFrame::DragFrame(UIRoot& ui, const char* name)
    : Feature(ui), view_(layer_, name), handle_(view_, {15, 15}), window_(view_, handle_) {
  window_.OnMove.To<&DragFrame::Event_Move>(*this);
  window_.OnFit.To<&DragFrame::Event_Move>(*this);
  Show(false);
}

engine::Box DragFrame::BoundsIn(float height) {
  constexpr float kContent = 10;
  return engine::Box::Around({}, {STATIC::SCREEN_LAYOUT_WIDTH - kContent, height - kContent});
}

void DragFrame::Show(bool shown) {
  view_.Visible(shown);
  if (shown) {
    window_.SetButtonActivate();
  } else {
    window_.SetDeactive();
  }
}

}  // namespace GameSystem::UI
