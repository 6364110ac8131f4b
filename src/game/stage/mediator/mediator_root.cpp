#include "mediator_root.h"

#include "game/core/singleton_root.h"

namespace game::stage {

MediatorRoot::MediatorRoot(SingletonRoot& singleton, PhantomObjectRoot& phantom, engine::Node& world)
    : Logic(singleton.DataAsset, phantom), View(world, Logic), LogicReceiver(MakeLogicReceiver(Logic, View)) {
  Logic.Connect(singleton.BinarySaveData);
}

}  // namespace game::stage
