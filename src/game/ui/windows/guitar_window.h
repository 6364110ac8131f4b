#pragma once

#include <string_view>

#include "game/ui/feature.h"

namespace game::ui {

/// Which tune the guitar plays. It goes where he goes.
class GuitarWindow : public PassingView, public engine::Component {
 public:
  explicit GuitarWindow(UIRoot& ui) : PassingView(ui, "GuitarWindow") {}

  void Show(std::string_view title, std::string_view count, engine::Colour noteColour);
  void Hide();
  void OnStage() override;

 private:
  void OnFrame(float seconds) override;
};

}  // namespace game::ui
