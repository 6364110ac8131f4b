#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The game's name, letter by letter.
class OpeningLogo : public Feature {
 public:
  using Feature::Feature;

  void Display();
  bool IsComplated() const;
  void DestroyMold();
};

}  // namespace GameSystem::UI
