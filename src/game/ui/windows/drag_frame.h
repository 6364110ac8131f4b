#pragma once

#include "game/ui/feature.h"
#include "game/ui/widgets/drag_window.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// A handle by which the player moves several gauges together. It is seen while the options are open.
class DragFrame : public Feature {
 public:
  void Show() { view_.Visible(true); }
  void Hide() { view_.Visible(false); }
  void ResetPlace() { LoadPlace({}); }
  engine::Point Place() const { return window_.LocalPlace(); }
  engine::Point Wanted() const { return window_.Wanted(); }  ///< where the player has put it

 protected:
  DragFrame(UIRoot& ui, const char* name, DragWindow::Measure room);

  static engine::Box BoundsIn(float height);  ///< on a screen of that height, never wider than the layout
  void LoadPlace(engine::Point wanted);
  virtual void Follow() = 0;  ///< moves the gauges to `Place()`

 private:
  void OnMove();

  View view_;
  Button& face_ = view_.Get<Button>("Face");
  DragWindow window_{view_, face_.Touch};
  const DragWindow::Measure room_;
  const engine::Point rest_ = face_.Place();
};

/// Moves HP, soot, states and commands together.
class CockpitFrame : public DragFrame {
 public:
  explicit CockpitFrame(UIRoot& ui) : DragFrame(ui, "Button_DragCockpict", Room) {}

  void LoadPlace();

 private:
  static DragWindow::Room Room();
  void Follow() override;
};

/// Moves the map and the gauge of the soil together. Its handle lies on the map, near the upper edge.
class MapFrame : public DragFrame {
 public:
  explicit MapFrame(UIRoot& ui) : DragFrame(ui, "Button_DragMap", Room) {}

  void LoadPlace();

 private:
  static DragWindow::Room Room();
  void Follow() override;
};

}  // namespace game::ui
