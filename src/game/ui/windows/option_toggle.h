#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// Opens the options, and tells when the game was saved.
class OptionToggle : public Feature {
 public:
  using Feature::Feature;

  void Display();
  void SetAutoSave();
  void Hide();
};

}  // namespace GameSystem::UI
