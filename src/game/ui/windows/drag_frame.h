#pragma once

#include "game/ui/feature.h"
#include "game/ui/widgets/drag_window.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// A handle by which the player moves gauges that belong together. It is seen while the options are open.
class DragFrame : public Feature {
 public:
  void Show() { Visible(true); }
  void Hide() { Visible(false); }
  engine::Point Wanted() const { return window_.Wanted(); }  ///< where the player has put it

 protected:
  DragFrame(UIRoot& ui, const char* name);

  static engine::Box BoundsIn(float height);  ///< on a screen that high
  virtual void Follow() = 0;                  ///< its gauges go where it is

  View view_;
  engine::TouchArea handle_;
  DragWindow window_;

 private:
  void Visible(bool shown);
  void PlaceHandle();
  void OnMove();

  engine::Node& face_;
  const engine::Point rest_ = face_.Place();
};

/// The frame by which HP, soot, states and commands are moved together.
class CockpitFrame : public DragFrame {
 public:
  explicit CockpitFrame(UIRoot& ui) : DragFrame(ui, "Button_DragCockpict") {}

  void LoadPlace();  ///< only the first call counts
  void ResetPlace();
  float WindowX() const { return window_.LocalX(); }
  float WindowY() const { return window_.LocalY(); }

 private:
  static DragWindow::Room Room();
  void Follow() override;
};

/// The frame by which the map and the soil are moved. It lies on the map, near the upper edge.
class MapFrame : public DragFrame {
 public:
  explicit MapFrame(UIRoot& ui) : DragFrame(ui, "Button_DragMap") {}

  void LoadPlace();  ///< only the first call counts
  void ResetPlace();

 private:
  static DragWindow::Room Room();
  void Follow() override;
};

}  // namespace game::ui
