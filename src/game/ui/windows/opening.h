#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The carrot that starts it all.
class Opening : public Feature {
 public:
  using Feature::Feature;

  void SetVisualize();
  bool IsComplated() const;
  void FadeOut(float timeLength);
  void SetUnvisible();
  void DestroyMold();
};

}  // namespace GameSystem::UI
