#pragma once

#include <string_view>

#include "game/ui/feature.h"

namespace game::ui {

/// Tells that here soot comes off.
class FountainWindow : public PassingView, public engine::Component {
 public:
  explicit FountainWindow(UIRoot& ui) : PassingView(ui, "FountainWindow") {}

  void OnStep() override;
  void OnStage() override { Close(); }
  bool Tell(std::string_view notice, float seconds);  ///< in place of its own words; false when it is not there

 private:
  void TellHelp();
};

}  // namespace game::ui
