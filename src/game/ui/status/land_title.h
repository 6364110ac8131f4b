#pragma once

#include "engine/curve.h"
#include "engine/tween.h"
#include "game/ui/feature.h"

namespace game::ui {

/// The name of a land, told once, on the field that the stage chooses. Notices lie on it, so it waits for their end.
class LandTitle : public PassingView, public engine::Component {
 public:
  explicit LandTitle(UIRoot& ui) : PassingView(ui, "MapNameCutIN") {}

  void FollowJoint();
  void Show();
  void ShowAsh();
  void Hide();
  void OnStage() override;

 private:
  void Write(std::string_view main, TextID sub);
  bool IsPlaceTaken() const;
  void Begin();
  void Look();
  void Fade(float share);

  engine::Curve stripCurve_, textCurve_;
  engine::Tween fade_{*this, &LandTitle::Fade};
};

}  // namespace game::ui
