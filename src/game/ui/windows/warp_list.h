#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// A map of all monuments and recall stones, with the roads between them. A tap on a known one begins the journey.
class WarpList : public PassingFeature<class WarpWindow> {
 public:
  using PassingFeature::PassingFeature;

  void OnStage() override { Close(); }
  void Show();
  void Hide();
  game::Stage ChosenStage() const;          ///< whose point was tapped last
  float RoadTime(game::Stage stage) const;  ///< how long the road to a new point grows, in seconds
  void GrowRoad(game::Stage stage);
};

}  // namespace game::ui
