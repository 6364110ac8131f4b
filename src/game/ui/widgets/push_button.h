#pragma once

#include "press_area.h"

namespace game::ui {

class Button;
class Paper;

/// A button whose face sinks under the finger, a unit each 0.08 s. A press is a click, a flick, or a hold that begins
/// after 0.2 s and ends with the release.
class PushButton : public engine::Component {
 public:
  engine::Event<> OnClick;
  engine::Event<> OnHoldStart;
  engine::Event<> OnHoldRelease;

  /// `face` is what sinks.
  PushButton(engine::Node& button, engine::Node& face, engine::TouchArea& area);
  explicit PushButton(Button& button);  ///< its sheet sinks, and the dark edge stays

  void Show(bool canPush, int slideDistance);
  void Hide();
  bool IsShown() const { return area_.IsActive(); }
  void Chosen(bool chosen);  ///< of several

 private:
  static constexpr float kStep = 0.08f;
  static constexpr float kFlickRatio = 0.18f;

  void OnFingerDown();
  void OnHold();
  void OnFingerUp();
  void Sink();
  void Rise();
  void ShowDepth(int depth);

  engine::Node& button_;
  engine::Node& face_;
  Paper* sheet_ = nullptr;
  PressArea area_;
  float level_;  // where the face lies at rest
  bool available_ = false;
  bool chosen_ = false;
  int distance_ = 0;
  int count_ = 0;
};

}  // namespace game::ui
