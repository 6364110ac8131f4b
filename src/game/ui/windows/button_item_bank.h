#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The chest in the nest.
class Button_ItemBank : public Feature {
 public:
  using Feature::Feature;

  void SetSync_Player_UpdateGrid();
  void SetSync_ItemBank_UpdateContent();
  void SetSync_Stage_ItemBank_UpdateContent(int allocateIndex);
  void Hide();
  void SetSync_UpdateStage();
  int SelectItemBankIndex() const;
  void SelectItemBankIndex(int index);
  bool IsVisualized() const;
};

}  // namespace GameSystem::UI
