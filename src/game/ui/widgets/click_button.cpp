#include "click_button.h"

#include "view.h"

namespace game::ui {

ClickButton::ClickButton(Button& button) : button_(button) {
  button.Touch.OnPress.To<&ClickButton::OnFingerDown>(*this);
  button.Touch.OnEnd.To<&ClickButton::OnFingerEnd>(*this);
  button.Touch.OnClick.To<&ClickButton::OnTap>(*this);
}

void ClickButton::OnFingerDown(const engine::Touch&) { button_.State("pressed"); }

void ClickButton::OnFingerEnd(const engine::Touch&) { button_.State({}); }

}  // namespace game::ui
