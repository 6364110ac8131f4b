#pragma once

#include "behaviour.h"
#include "engine/joined.h"

namespace game::enemy {

/// A behaviour under the name that the data of an enemy gives. Whoever writes a behaviour makes it known by a constant:
///
///     const BehaviourKind kKind("AI_BigLog", Make<BigLog>);
struct BehaviourKind : engine::Joined<BehaviourKind> {
  using Maker = void (*)(engine::Instance<Behaviour>&, EnemyLogic&);

  BehaviourKind(std::string_view name, Maker make) : Joined(name), Make(make) {}

  const Maker Make;
};

/// Makes a behaviour of a class. `Variant` is handed to its constructor, where one class serves for several kinds.
template <class Kind, auto... Variant>
void Make(engine::Instance<Behaviour>& behaviour, EnemyLogic& logic) {
  behaviour.Make<Kind>(logic, Variant...);
}

}  // namespace game::enemy
