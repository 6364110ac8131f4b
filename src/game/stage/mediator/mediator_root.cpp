#include "mediator_root.h"

#include "game/core/singleton_root.h"

namespace GameSystem::World2D::Stage::Mediator {

MediatorRoot::MediatorRoot(Singleton::SingletonRoot& singleton, PhantomObject::PhantomObjectRoot& phantom,
                           engine::Node& world)
    : Logic(singleton.DataAsset, phantom), View(world, Logic), LogicReceiver(MakeLogicReceiver(Logic, View)) {
  Logic.Connect(singleton.BinarySaveData);
}

}  // namespace GameSystem::World2D::Stage::Mediator
