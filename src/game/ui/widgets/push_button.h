#pragma once

#include "engine/count_timer.h"
#include "engine/touch.h"

namespace game::ui {

class Button;

/// A button that sinks under the finger. A short press is a click, unless the finger moved far; one of 0.2 s or more is
/// a hold, which ends with the release, and no click.
class PushButton : public engine::Component {
 public:
  engine::Event<> OnClick;
  engine::Event<> OnHoldStart;
  engine::Event<> OnHoldRelease;
  engine::Event<> OnHoldEnd;  ///< whenever the finger is gone, also after a click

  explicit PushButton(Button& button);

  void Show();
  void Hide();
  void Chosen(bool chosen);  ///< looks like the chosen one of several

 private:
  void OnFingerDown(const engine::Touch&);
  void OnFingerUp(const engine::Touch& finger);
  void OnFingerEnd(const engine::Touch&);
  void OnHold() { OnHoldStart(); }
  void Sink();
  void Rise();
  void Rest();

  Button& button_;
  engine::CountTimer hold_;  // runs until the press is a hold
  bool chosen_ = false;
};

}  // namespace game::ui
