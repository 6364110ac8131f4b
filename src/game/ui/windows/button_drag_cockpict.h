#pragma once

#include "drag_frame.h"

namespace GameSystem::UI {

/// The frame by which HP, soot, states and commands are moved together.
class Button_DragCockpict : public DragFrame {
 public:
  explicit Button_DragCockpict(UIRoot& ui) : DragFrame(ui, "Button_DragCockpict") {}

  void LoadFromSaveData();  ///< only the first call counts
  void SetInitialValues();
  float WindowX() const { return window_.LocalX(); }
  float WindowY() const { return window_.LocalY(); }

 private:
  static DragWindow::Room Room();
  void Sync() override;
};

}  // namespace GameSystem::UI
