#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

class CarryVoidKey;

/// Takes the fallen void sword along.
class Button_CarryVoid : public PassingFeature<CarryVoidKey> {
 public:
  using PassingFeature::PassingFeature;

  void SetSync_VoidSwordDown();
  void OnStep() override;
  void SetUnvisible();
  void OnStage() override { DestroyMold(); }

 private:
  bool IsBesideVoidSword() const;
};

}  // namespace GameSystem::UI
