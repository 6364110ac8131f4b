#pragma once

#include "engine/component.h"
#include "engine/curve.h"
#include "engine/tween.h"
#include "game/forward.h"
#include "game/ui/feature.h"

namespace game::ui {

/// The name of a land, told once, on the field that the stage chooses. Notices lie on it, so it waits for their end.
class MapNameCutIN : public PassingView, public engine::Component {
 public:
  explicit MapNameCutIN(UIRoot& ui) : PassingView(ui, "MapNameCutIN") {}

  void FollowJoint();
  void Display();
  void DisplayAsh();
  void Hide();
  void OnStage() override;

 private:
  void Show(std::string_view main, TextID sub);
  bool IsPlaceTaken() const;
  void Begin();
  void Look();
  void Fade(float share);

  engine::Curve stripCurve_, textCurve_;
  engine::Tween fade_{*this, &MapNameCutIN::Fade};
};

}  // namespace game::ui
