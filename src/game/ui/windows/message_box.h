#pragma once

#include <string_view>

#include "game/core/names.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// A short notice that comes and goes by itself.
class MessageBox : public Feature {
 public:
  using Feature::Feature;

  void Display(std::string_view text);
  void Display(ENUM::TextID text);
  void Hide();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
