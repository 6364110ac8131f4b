#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The key beside the fallen void sword: held, the hero takes the sword along.
class CarryVoidButton : public PassingFeature<class CarryVoidKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnVoidSwordDown();
  void OnStep() override;
  void Hide();
  void OnStage() override { Close(); }

 private:
  bool IsBesideVoidSword() const;
};

}  // namespace game::ui
