#include "click_button.h"

#include "view.h"

namespace GameSystem::UI {

ClickButton::ClickButton(Button& button) : button_(button) {
  button.Touch.OnPress.To<&ClickButton::Event_Press>(*this);
  button.Touch.OnRelease.To<&ClickButton::Event_Release>(*this);
  button.Touch.OnClick.To<&ClickButton::Event_Click>(*this);
}

void ClickButton::Event_Press(const engine::Touch&) { button_.State("pressed"); }

void ClickButton::Event_Release(const engine::Touch&) { button_.State({}); }

}  // namespace GameSystem::UI
