#pragma once

#include <functional>

#include "cutting.h"

namespace game::ui {

/// A key that sinks into its frame in five pictures, and comes up again.
class KeyButton : public engine::Component {
 public:
  explicit KeyButton(Paper& key);
  KeyButton(engine::Node& key, std::function<void(int picture)> show);  ///< another look: 1 is up, 5 down

  void Show(bool stateOnPress, bool animation, float animationTime);
  void Hide();
  void OnPress(float seconds);
  void OnRelease(float seconds);
  void RisesTo(int picture) { up_ = picture; }  ///< 4: from now on it rests half pressed
  bool IsShown() const { return key_.Visible(); }
  bool IsPressed() const { return IsShown() && pressed_; }

 private:
  void Play(float seconds);  ///< down, or up again
  void Show(int picture);
  void OnFrame(float seconds) override;

  engine::Node& key_;
  std::function<void(int)> show_;
  float time_ = 0, length_ = 1;
  int up_ = 1;
  int picture_ = 0;
  bool pressed_ = false;
};

}  // namespace game::ui
