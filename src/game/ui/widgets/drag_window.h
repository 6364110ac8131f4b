#pragma once

#include "engine/component.h"
#include "engine/event.h"
#include "engine/touch.h"
#include "engine/tween.h"

namespace GameSystem::UI {

/// A window that the player drags about by its handle. Outside its bounds it springs back when it is let go.
class DragWindow {
 public:
  engine::Event<> OnPress;
  engine::Event<> OnMove;  ///< by a finger, or as it springs back
  engine::Event<> OnRelease;

  /// `handle` lies in the window.
  DragWindow(engine::Node& window, engine::TouchArea& handle);

  void SetContentSize_ToLoad(engine::Point initial, const engine::Box& bounds);     ///< only the first call counts
  void SetContentSize_ToInitial(engine::Point initial, const engine::Box& bounds);  ///< back to the defaults
  void SetButtonActivate() { handle_.On(true); }
  void SetButtonDeactive() { handle_.On(false); }
  void SetDeactive();

  float LocalX() const { return window_.X(); }
  float LocalY() const { return window_.Y(); }

 private:
  void Event_Press(const engine::Touch& finger);
  void Event_Drag(const engine::Touch& finger);
  void Event_Release(const engine::Touch& finger);
  void Move(engine::Point place);
  void Spring(float share);
  engine::Point Inside(engine::Point place) const;

  engine::Node& window_;
  engine::TouchArea& handle_;
  engine::Tween spring_{*this, &DragWindow::Spring};
  engine::Point released_;
  engine::Box bounds_{-96, -176, 96, -32};
  engine::Point shift_;  // of the handle in the window
  bool initialized_ = false;
};

}  // namespace GameSystem::UI
