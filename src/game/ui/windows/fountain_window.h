#pragma once

#include <string_view>

#include "game/ui/feature.h"

namespace game::ui {

/// Says what the fountain is good for, while the hero stands there.
class FountainWindow : public PassingView, public engine::Component {
 public:
  explicit FountainWindow(UIRoot& ui) : PassingView(ui, "FountainWindow") {}

  void OnStep() override;
  bool Tell(std::string_view notice, float seconds);  ///< in place of its own text; false while it is not shown

 private:
  void TellOwnText();
};

}  // namespace game::ui
