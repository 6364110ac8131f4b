#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class LanguageWindow;

/// The nine languages. The chosen one is seen from the next start on.
class OptionLanguage : public PassingFeature<LanguageWindow> {
 public:
  using PassingFeature::PassingFeature;

  void Show();
  bool IsShown() const { return IsOpen(); }
};

}  // namespace game::ui
