#pragma once

#include "engine/touch.h"
#include "engine/tween.h"

namespace game::ui {

/// A window that the player drags about by its handle. Outside its bounds it springs back when it is let go. A handle
/// that is only tapped tells what it is for.
class DragWindow : public engine::Component {
 public:
  /// Where it may be on the screen as it is now.
  struct Room {
    engine::Box Bounds;
    engine::Point Origin;  ///< from here its place is counted, and with this it moves
  };
  using Measure = Room (*)();

  engine::Event<> OnPress;
  engine::Event<> OnMove;  ///< by a finger, or as it springs back
  engine::Event<> OnRelease;
  engine::Event<> OnFit;  ///< it has followed a change of the screen

  /// `handle` lies in the window.
  DragWindow(engine::Node& window, engine::TouchArea& handle);

  void LoadPlace(engine::Point initial, Measure measure);   ///< only the first call counts
  void ResetPlace(engine::Point initial, Measure measure);  ///< back to the defaults
  void Activate() { handle_.On(true); }
  void Deactivate();

  engine::Point Wanted() const { return wanted_; }  ///< by the player, whatever the screen has left of it
  float LocalX() const { return window_.X() - room_.Origin.x; }
  float LocalY() const { return window_.Y() - room_.Origin.y; }

 private:
  void OnFrame(float seconds) override;
  void Fit();
  void OnFingerDown(const engine::Touch& finger);
  void OnDrag(const engine::Touch& finger);
  void OnFingerUp(const engine::Touch& finger);
  void OnTap(const engine::Touch& finger);
  void Move(engine::Point place);
  void Spring(float share);
  engine::Point Inside(engine::Point place) const;

  engine::Node& window_;
  engine::TouchArea& handle_;
  engine::Tween spring_{*this, &DragWindow::Spring};
  engine::Point released_;
  Measure measure_ = nullptr;
  Room room_{{-96, -176, 96, -32}, {}};
  engine::Point wanted_;  // where it is whenever the screen has room for that
  engine::Point shift_;   // of the finger in the window
  bool initialized_ = false;
  bool isMoved_ = false;  // by the finger that is on it
};

}  // namespace game::ui
