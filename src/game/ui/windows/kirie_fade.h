#pragma once

#include <string_view>

#include "engine/colour.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// A cut-paper curtain.
class KirieFade : public Feature {
 public:
  using Feature::Feature;

  void Close1ST(float timeLength);
  void Close2ND(float timeLength);
  void Open(float timeLength);
  void Unvisible();
  void FadeColor(engine::Colour colour);
  void Text(std::string_view text);
  void ActivateButton(bool active);
  bool IsTouched() const;
  void ResetTouchFlag();
  void DestroyMold();
};

}  // namespace GameSystem::UI
