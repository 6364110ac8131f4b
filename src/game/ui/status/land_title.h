#pragma once

#include "engine/curve.h"
#include "engine/tween.h"
#include "game/ui/feature.h"

namespace game::ui {

/// The name of a land, shown as the hero comes there. While other texts need its place, it waits.
class LandTitle : public PassingView, public engine::Component {
 public:
  LandTitle(UIRoot& ui, const player::Grid& grid) : PassingView(ui, "MapNameCutIN"), grid_(grid) {}

  void FollowJoint();  ///< shows it if the hero first enters the field that the stage chooses for it
  void Show();
  void Hide();
  void OnStage() override;

 private:
  void Write(std::string_view main, TextID sub);
  bool IsPlaceTaken() const;
  void Begin();  ///< or waits, while its place is taken
  void TryAgain();
  void Fade(float share);

  const player::Grid& grid_;
  engine::Curve stripCurve_, textCurve_;
  engine::Tween fade_{*this, &LandTitle::Fade};
};

}  // namespace game::ui
