#pragma once

#include "engine/count_timer.h"
#include "key_button.h"
#include "view.h"

namespace game::ui {

/// A key over the world that has to be held. The bar over the hero shows how long.
class WorldKey : public View {
 public:
  WorldKey(UIRoot& ui, engine::Node& layer, std::string_view feature, float holdTime);

 protected:
  void HoldTime(float seconds) { holdTime_ = seconds; }  ///< 0: there is nothing to hold it for
  virtual void OnPress() = 0;
  virtual void OnHeld();                  ///< long enough, and the finger is still on it: it may go
  virtual void OnRelease(bool held) = 0;  ///< what was held counts only while the key is still seen

  void LetGo();  ///< as if the finger had left

  UIRoot& ui_;
  KeyButton key_;

 private:
  void OnFingerDown(const engine::Touch&);
  void OnLongPress();
  void OnFingerUp(const engine::Touch&) { LetGo(); }

  float holdTime_;
  engine::CountTimer hold_;
  bool pressed_ = false;
  bool held_ = false;
};

}  // namespace game::ui
