#include "fountain.h"

#include "game/paper/kit.h"
#include "game/phantom_object_root.h"
#include "game/stage/logic/logic_root.h"

namespace GameSystem::World2D::Stage::View {

Fountain::Fountain(engine::Node& world)
    : body_(world, "FountainBody", STATIC::ZLAYER_STAGE_BACK_OBJECT),
      mirror_(world, "FountainMirror", STATIC::ZLAYER_STAGE_BACK_OBJECT - 1) {}

void Fountain::SetSync_UpdateStage(const Logic::LogicRoot& logic) {
  body_.Stand(logic.StageObject.Fountain.Location, "DISPLAY");
  mirror_.Stop();
  mirrored_ = false;
}

void Fountain::SetSync_UpdateGrid(const Logic::LogicRoot& logic) {
  const Logic::ObjectLocation& location = logic.StageObject.Fountain.Location;
  const bool stands = location.OnStand(logic.Phantom.Player);
  if (stands == mirrored_) return;
  mirrored_ = stands;
  mirror_.Item(paper::Kit::Get().Picture("head"));
  mirror_.Stand(stands ? location : Logic::ObjectLocation{}, "DISPLAY");
}

}  // namespace GameSystem::World2D::Stage::View
