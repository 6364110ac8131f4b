#pragma once

#include "engine/current.h"
#include "flying_drop_item.h"
#include "game/forward.h"
#include "ground_mold.h"
#include "placed_drop_item.h"
#include "stage_object.h"

namespace GameSystem::World2D::Stage::View {

/// The stage as it is seen: its ground, what stands on it, and what flies and lies there.
class ViewRoot : public engine::Current<ViewRoot> {
 public:
  ViewRoot(engine::Node& world, const Logic::LogicRoot& logic)
      : GroundMold_M(world), StageObject(world), FlyingDropItem(world), PlacedDropItem(world), logic_(logic) {}

  void SetLoad() {
    GroundMold_M.Load(logic_);
    StageObject.SetSync_UpdateStage(logic_);
  }
  void SetSync_UpdatePlayerGrid() { StageObject.SetSync_UpdatePlayerGrid(logic_); }  ///< after each of his steps
  void SetSync_BreakLink();  ///< the rabbit's sword is burnt: it comes back to its monument

  GroundMold GroundMold_M;
  View::StageObject StageObject;
  View::FlyingDropItem FlyingDropItem;
  View::PlacedDropItem PlacedDropItem;

 private:
  const Logic::LogicRoot& logic_;
};

}  // namespace GameSystem::World2D::Stage::View
