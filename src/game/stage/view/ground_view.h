#pragma once

#include "engine/tween.h"
#include "game/paper/ground.h"
#include "ground_looks.h"

namespace game::stage::view {

/// The ground of the loaded stage.
class GroundView {
 public:
  explicit GroundView(engine::Node& world);

  void Load(const StageLogic& logic);
  void Show() { Now().Ground.Visible(true); }
  void Hide() { Now().Ground.Visible(false); }  ///< with its water

  /// Shows the ground of the last stage once more, moved by `shift`, and lets it fade away.
  void Dissolve(engine::Point shift);

 private:
  struct Floor {
    explicit Floor(engine::Node& world) : Ground(world) { Ground.Visible(false); }

    paper::Ground Ground;
    GroundLooks Looks{Ground};
  };

  Floor& Now() { return floors_[now_]; }
  Floor& Before() { return floors_[1 - now_]; }
  void ShowBefore(float alpha);

  Floor floors_[2];  // the loaded stage and the one before it take turns
  int now_ = 0;
  engine::Tween fade_{*this, &GroundView::ShowBefore};
};

}  // namespace game::stage::view
