#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

class CookingKey;

/// Held, it cooks what lies in the pan.
class Button_Cooking : public PassingFeature<CookingKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStep() override { Display(); }
  void SetSync_UpdateInventoryState() { Display(); }
  void SetSync_UpdateSkilletCreate() { Display(); }
  void SetSync_UpdateSkilletContent() { Display(); }
  void Display();
  void Hide();
};

}  // namespace GameSystem::UI
