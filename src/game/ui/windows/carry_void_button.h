#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class CarryVoidKey;

/// Takes the fallen void sword along.
class CarryVoidButton : public PassingFeature<CarryVoidKey> {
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
