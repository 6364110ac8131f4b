#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// A map of all monuments and recall stones, with the roads between them. A tap on one begins the journey.
class WarpList : public PassingFeature<class WarpWindow> {
 public:
  using PassingFeature::PassingFeature;

  void OnStage() override { Close(); }
  void Show();
  void Hide();
  bool IsShown() const;
  game::Stage ChosenStage() const;          ///< where the monument stands that was tapped last
  float RoadTime(game::Stage stage) const;  ///< how long the road to a new monument grows, in seconds
  void GrowRoad(game::Stage stage);
};

}  // namespace game::ui
