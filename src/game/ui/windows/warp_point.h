#pragma once

#include "engine/count_timer.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// The line from a point of the map to the one before.
class Road : public Cutting {
 public:
  Road(engine::Node& parent, const LayoutPart& point) : Cutting(parent, {}), way_(point.Places) {}

  void Fill(float share);  ///< so much of it is bright, beginning at its own point

 protected:
  void Cut(engine::Mesh& mesh, float soft) const override;

 private:
  std::vector<engine::Point> way_;
  float share_ = 0;
};

/// A monument or recall stone to which the hero can travel. Until he has found it, there is only a hole in the sheet.
class WarpPoint : public engine::Component {
 public:
  engine::Event<game::Stage> OnClick;

  /// All roads hang under one node, behind all points.
  WarpPoint(engine::Node& roads, engine::Node& points, const LayoutPart& told);

  game::Stage Stage() const { return stage_; }
  void Show(bool remembered, bool isHere);  ///< `isHere`: the hero stands there now
  void GrowRoad(float seconds);             ///< its road grows for so long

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
  engine::CountTimer link_;  // runs while the road grows
  float sound_ = 0;          // seconds since the last sound
};

}  // namespace game::ui
