#pragma once

#include "drag_window.h"
#include "view.h"

namespace game::ui {

/// A button over the world, hidden at first. The player can move it while the options are open. A chain can lock it.
class LooseButton : public View {
 public:
  LooseButton(engine::Node& layer, std::string_view feature);

  engine::TouchArea& Touch;

  void LoadPlace(engine::Point wanted);
  void ResetPlace() { LoadPlace(Design.Place); }
  engine::Point Wanted() const { return drag_.Wanted(); }       ///< where the player has put it
  void AllowMoving(bool allowed) { State("custom", allowed); }  ///< shows the handle, or hides it

  bool Lock(bool locked);  ///< true when that has changed
  void Refuse();           ///< shows the chain for a moment
  bool IsLocked() const { return locked_; }

 private:
  void ShowChain(bool shown);
  void ShowLock() { State("locked", locked_); }

  DragWindow drag_;
  const engine::Curve shakeCurve_;
  engine::Tween shake_;
  bool locked_ = false;
};

}  // namespace game::ui
