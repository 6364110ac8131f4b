#pragma once

#include "engine/touch.h"
#include "engine/tween.h"

namespace game::ui {

/// Lets the player drag a window about by its handle. Let go outside its bounds, the window springs back into them. A
/// tap on the handle tells what it is for.
class DragWindow : public engine::Component {
 public:
  struct Room {
    engine::Box Bounds;    ///< where the window's place may be
    engine::Point Origin;  ///< from here the stored place is counted
  };
  using Measure = Room (*)();  ///< asked again whenever the screen changes its size

  engine::Event<> OnPress;
  engine::Event<> OnMove;  ///< by a finger, or as it springs back
  engine::Event<> OnEnd;
  engine::Event<> OnFit;  ///< the window was placed anew because the screen has changed

  /// `handle` lies in the window.
  DragWindow(engine::Node& window, engine::TouchArea& handle);

  void LoadPlace(engine::Point wanted, Measure measure);

  engine::Point Wanted() const { return wanted_; }  ///< where the player has put it; a small screen may not allow that
  engine::Point LocalPlace() const { return window_.Place() - room_.Origin; }  ///< where it lies now

 private:
  void OnFrame(float seconds) override;
  void Fit();
  void OnFingerDown(const engine::Touch& finger);
  void OnDrag(const engine::Touch& finger);
  void OnFingerEnd(const engine::Touch&);
  void OnTap(const engine::Touch& finger);
  void Move(engine::Point place);
  void Spring(float share);
  engine::Point Inside(engine::Point place) const;

  engine::Node& window_;
  engine::Tween spring_{*this, &DragWindow::Spring};
  engine::Point released_;  // where the finger has let it go
  Measure measure_ = nullptr;
  Room room_;
  engine::Point wanted_;  // counted from the room's origin
  engine::Point grip_;    // from the window's place to the finger
  bool isMoved_ = false;  // by the finger that is on it
};

}  // namespace game::ui
