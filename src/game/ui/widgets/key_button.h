#pragma once

#include <functional>

#include "cutting.h"

namespace game::ui {

/// A key that sinks into its frame in five pictures, and comes up again.
class KeyButton : public engine::Component {
 public:
  explicit KeyButton(Paper& key);  ///< its style has a state for each picture, named "1" to "5"
  KeyButton(engine::Node& key, std::function<void(int picture)> show);  ///< another look: 1 is up, 5 down

  void Show(bool pressed, float seconds = 0);  ///< it moves there; with 0 it is there at once
  void Hide();
  void Press(float seconds);
  void Release(float seconds);
  void RestAt(int picture) { up_ = picture; }  ///< 4: from now on it rests half pressed
  bool IsShown() const { return key_.Visible(); }

 private:
  void Move(float seconds);  ///< down if it is pressed, otherwise up
  void ShowPicture(int picture);
  void OnFrame(float seconds) override;

  engine::Node& key_;
  std::function<void(int)> show_;
  float time_ = 0, length_ = 1;  // of the movement, in seconds
  int up_ = 1;
  int picture_ = 0;  // 0: none was shown yet
  bool pressed_ = false;
};

}  // namespace game::ui
