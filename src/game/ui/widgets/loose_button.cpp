#include "loose_button.h"

#include "game/core/measures.h"
#include "spot.h"

namespace game::ui {

static DragWindow::Room Room() {
  constexpr float kEdge = 5;  // its middle stays so far from the edges of the screen
  return {engine::Box::Around({}, {kLayoutWidth - 2 * kEdge, LayoutHeight() - 2 * kEdge}), {}};
}

LooseButton::LooseButton(engine::Node& layer, std::string_view feature)
    : View(layer, feature),
      Touch(Get<Button>("Face").Touch),
      drag_(*this, Get<Button>("DragWindow").Touch),
      shakeCurve_(Design.Curve("AnimationCurve")),
      shake_(Get("ChainLock"), &Node::X) {
  Visible(false);
}

void LooseButton::LoadPlace(engine::Point wanted) { drag_.LoadPlace(wanted, Room); }

bool LooseButton::Lock(bool locked) {
  if (locked == locked_) return false;
  locked_ = locked;
  ShowChain(locked);
  return true;
}

void LooseButton::Refuse() {
  constexpr float kSeen = 0.6f;  // seconds
  ShowChain(true);
  Cancel<&LooseButton::ShowLock>();
  After<&LooseButton::ShowLock>(kSeen);
}

void LooseButton::ShowChain(bool shown) {
  State("locked", shown);
  if (shown) shake_.Start({.From = 0, .To = 1, .Length = 0.14f, .Along = &shakeCurve_});
}

}  // namespace game::ui
