#pragma once

#include "game/forward.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

class WarpWindow;

/// The roads that the monuments remember. A tap on one travels there.
class Button_WarpList : public PassingFeature<WarpWindow> {
 public:
  using PassingFeature::PassingFeature;

  void OnStage() override;
  void Show();
  void Hide();
  bool IsShown() const;
  ENUM::Stage SelectWarpStageName() const;  ///< what was tapped last
  float LinkTimeLength(ENUM::Stage stage) const;
  void LearnPoint(ENUM::Stage stage);  ///< its road grows before the player's eyes
};

}  // namespace GameSystem::UI
