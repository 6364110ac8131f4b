#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// A button for each language. The game speaks the chosen one from its next start on.
class OptionLanguage : public PassingFeature<class LanguageWindow> {
 public:
  using PassingFeature::PassingFeature;

  void Show();
};

}  // namespace game::ui
