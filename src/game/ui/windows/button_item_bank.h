#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

class BankWindow;

/// What lies in the chest before which the player stands. A tap takes it out.
class Button_ItemBank : public PassingFeature<BankWindow> {
 public:
  using PassingFeature::PassingFeature;

  void OnStep() override;
  void SetSync_ItemBank_UpdateContent();
  void Hide();
  void OnStage() override { DestroyMold(); }
  int SelectItemBankIndex() const;  ///< the slot that was tapped last, or -1
  bool IsVisualized() const;
};

}  // namespace GameSystem::UI
