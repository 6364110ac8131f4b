#include "stage_root.h"

#include "game/core/shared_root.h"
#include "game/stage/view/view_root.h"

namespace game::stage {

StageRoot::StageRoot(SharedRoot& shared, ActorRoot& actors, engine::Node& world)
    : Logic(shared.Data, actors),
      view_(std::make_unique<view::ViewRoot>(world, Logic)),
      logicReceiver_(MakeLogicReceiver(Logic, *view_)),
      View(*view_) {
  Logic.Connect(shared.SaveData);
}

StageRoot::~StageRoot() = default;

}  // namespace game::stage
