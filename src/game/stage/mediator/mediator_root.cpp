#include "mediator_root.h"

#include "game/core/singleton_root.h"
#include "game/stage/view/view_root.h"

namespace game::stage {

MediatorRoot::MediatorRoot(SingletonRoot& singleton, PhantomObjectRoot& phantom, engine::Node& world)
    : Logic(singleton.DataAsset, phantom),
      view_(std::make_unique<view::ViewRoot>(world, Logic)),
      View(*view_),
      LogicReceiver(MakeLogicReceiver(Logic, View)) {
  Logic.Connect(singleton.BinarySaveData);
}

MediatorRoot::~MediatorRoot() = default;

}  // namespace game::stage
