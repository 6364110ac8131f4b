#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The nine languages.
class OptionLanguage : public Feature {
 public:
  using Feature::Feature;

  void Display();
  void SetDestroy();
  bool IsVisualized() const;
};

}  // namespace GameSystem::UI
