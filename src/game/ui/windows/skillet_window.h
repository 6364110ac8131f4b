#pragma once

#include "engine/component.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/gives_way.h"

namespace game::ui {

/// How many things lie in the pan, and how their dish would heal and taste. It is shown while the hero is near the pan.
class SkilletWindow : public PassingView, public engine::Component {
 public:
  SkilletWindow(UIRoot& ui, const player::Grid& grid, const player::HP& hp)
      : PassingView(ui, "SkilletWindow"), grid_(grid), hp_(hp) {}

  void OnStep() override { Follow(); }
  void Follow();  ///< what lies in the pan has changed
  void OnStage() override { Close(); }

 private:
  void OnFrame(float seconds) override;
  void ShowDish(const View& view) const;

  const player::Grid& grid_;
  const player::HP& hp_;
  GivesWay givesWay_;
};

}  // namespace game::ui
