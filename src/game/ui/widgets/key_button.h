#pragma once

#include "cutting.h"
#include "engine/component.h"

namespace GameSystem::UI {

/// A key that sinks into its frame in five pictures, and comes up again.
class KeyButton : public engine::Component {
 public:
  explicit KeyButton(Paper& key);

  void SetVisualize(bool stateOnPress, bool animation, float animationTimeLength);
  void SetUnvisible();
  void OnPress(float timeLength);
  void OnRelease(float timeLength);
  void OnClick(float timeLength);
  bool IsVisualized() const { return key_.Visible(); }
  bool IsOnPress() const { return IsVisualized() && pressed_; }

 private:
  enum class Motion { PRESS, RELEASE, CLICK };

  void Play(Motion motion, float timeLength);
  void Show(int picture);
  void OnFrame(float seconds) override;

  Paper& key_;
  Motion motion_{};
  float time_ = 0, length_ = 1;
  int picture_ = 0;
  bool pressed_ = false;
};

}  // namespace GameSystem::UI
