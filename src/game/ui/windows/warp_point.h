#pragma once

#include "engine/count_timer.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// The line from one warp point to the next. It is drawn from its own point on.
class Road : public Cutting {
 public:
  Road(engine::Node& parent, const LayoutPart& point) : Cutting(parent, {}), way_(point.Places) {}

  void Fill(float share);  ///< so much of it is known

 protected:
  void Cut(engine::Mesh& mesh, float soft) const override;

 private:
  std::vector<engine::Point> way_;
  float share_ = 0;
};

/// A place to travel to: a hole in the sheet until the player has been there.
class WarpPoint : public engine::Component {
 public:
  engine::Event<game::Stage> OnClick;

  /// Roads lie behind all points.
  WarpPoint(engine::Node& roads, engine::Node& points, const LayoutPart& told);

  game::Stage Stage() const { return stage_; }
  void Show(bool remembered, bool isHere);
  void PlayRemembered(float seconds);

 private:
  void ShowIcon(bool remembered);
  void OnFrame(float seconds) override;
  void OnLinked();
  void OnTap(const engine::Touch&) { OnClick(stage_); }

  game::Stage stage_;
  Road road_;
  Pic off_;
  Pic on_;
  Pic sign_;
  engine::TouchArea area_;
  engine::CountTimer link_;
  float sound_ = 0;
};

}  // namespace game::ui
