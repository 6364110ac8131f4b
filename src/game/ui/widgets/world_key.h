#pragma once

#include "engine/count_timer.h"
#include "key_button.h"
#include "view.h"

namespace game::ui {

/// A key over the world that has to be held for a while, then let go. The bar over the hero's head shows how long.
class WorldKey : public View {
 public:
  /// `holdTime` in seconds; with 0 the key does nothing.
  WorldKey(UIRoot& ui, engine::Node& layer, std::string_view feature, float holdTime);

  virtual void Hide();  ///< ends the press

 protected:
  void HoldTime(float seconds) { holdTime_ = seconds; }
  virtual void OnPress() = 0;
  virtual void OnHeld();                  ///< it was held long enough; the finger is still on it
  virtual void OnRelease(bool held) = 0;  ///< `held` long enough

  void LetGo(bool held = false);  ///< ends the press; `held`: the player has let go, late enough

  UIRoot& ui_;
  KeyButton key_;

 private:
  void OnFingerDown(const engine::Touch&);
  void OnFingerUp(const engine::Touch&) { LetGo(!hold_.Enabled()); }
  void OnFingerEnd(const engine::Touch&) { LetGo(); }

  void OnFrame(float seconds) override;

  float holdTime_;
  engine::CountTimer hold_;
  bool pressed_ = false;
};

}  // namespace game::ui
