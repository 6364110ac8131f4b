#pragma once

#include "engine/current.h"
#include "flying_drop_item.h"
#include "ground_view.h"
#include "placed_drop_item.h"
#include "stage_object.h"

namespace game::stage::view {

/// The stage as it is seen: its ground, what stands on it, and what flies and lies there.
class ViewRoot : public engine::Current<ViewRoot> {
 public:
  ViewRoot(engine::Node& world, const StageLogic& logic)
      : GroundView(world), StageObject(world), FlyingDropItem(world), PlacedDropItem(world), logic_(logic) {}

  void FollowStage() {
    GroundView.Load(logic_);
    StageObject.FollowStage(logic_);
  }
  void FollowStep() { StageObject.FollowStep(logic_); }  ///< the player has stepped onto another cell
  void OnBreakLink();                                    ///< the player's link to the rabbit's sword is burnt

  view::GroundView GroundView;
  view::StageObject StageObject;
  view::FlyingDropItem FlyingDropItem;
  view::PlacedDropItem PlacedDropItem;

 private:
  const StageLogic& logic_;
};

}  // namespace game::stage::view
