#pragma once

#include <string_view>

#include "game/ui/feature.h"

namespace game::ui {

/// The name of the tune that the hero's guitar plays. It moves along with him.
class GuitarWindow : public PassingView, public engine::Component {
 public:
  explicit GuitarWindow(UIRoot& ui) : PassingView(ui, "GuitarWindow") {}

  void Show(std::string_view tune, std::string_view number, engine::Colour noteColour);  ///< `number`: "2/5"
  void Hide();
  void OnStage() override;

 private:
  void OnFrame(float seconds) override;
};

}  // namespace game::ui
