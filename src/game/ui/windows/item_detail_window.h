#pragma once

#include "game/core/names.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The card of one thing: its gifts, its soot, and what can be washed off.
class ItemDetailWindow : public Feature {
 public:
  using Feature::Feature;

  bool IsVisualized() const;
  int VisualizeItemBoxIndex() const;
  float WindowPosition_X() const;
  float WindowPosition_Y() const;
  bool SelectWashCountSoot() const;
  ENUM::Enchant SelectWashEnchant() const;
  void SetContentSize_ToLoad();
  void SetContentSize_ToInitial();
  void SetVisualize(int itemBoxIndex);  ///< -1 closes it
  void SetUnvisible();
  void SetSync_UpdatePlayerGrid();
};

}  // namespace GameSystem::UI
