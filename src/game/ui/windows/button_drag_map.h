#pragma once

#include "drag_frame.h"

namespace GameSystem::UI {

/// The frame by which the map and the soil are moved. It lies on the map, near the upper edge.
class Button_DragMap : public DragFrame {
 public:
  explicit Button_DragMap(UIRoot& ui) : DragFrame(ui, "Button_DragMap") {}

  void LoadFromSaveData();  ///< only the first call counts
  void SetInitialValues();

 private:
  static DragWindow::Room Room();
  void Sync() override;
};

}  // namespace GameSystem::UI
