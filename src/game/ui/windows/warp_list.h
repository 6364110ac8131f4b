#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class WarpWindow;

/// The roads that the monuments remember. A tap on one travels there.
class WarpList : public PassingFeature<WarpWindow> {
 public:
  using PassingFeature::PassingFeature;

  void OnStage() override;
  void Show();
  void Hide();
  bool IsShown() const;
  game::Stage ChosenStage() const;  ///< what was tapped last
  float LinkTime(game::Stage stage) const;
  void LearnPoint(game::Stage stage);  ///< its road grows before the player's eyes
};

}  // namespace game::ui
