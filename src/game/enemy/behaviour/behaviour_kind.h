#pragma once

#include "behaviour.h"
#include "engine/joined.h"

namespace game::enemy {

/// A way of thinking, as data names it. It joins the game by itself: `static const Mind kLog("AI_BigLog",
/// Make<BigLog>);`
struct BehaviourKind : engine::Joined<BehaviourKind> {
  using Maker = void (*)(engine::Instance<Behaviour>&, EnemyLogic&, int awakeWaitFrames);

  BehaviourKind(std::string_view name, Maker make) : Joined(name), Make(make) {}

  const Maker Make;
};

/// Makes a behaviour; further arguments tell the variants of one kind apart.
template <class Kind, auto... Variant>
void Make(engine::Instance<Behaviour>& behaviour, EnemyLogic& logic, int awakeWaitFrames) {
  behaviour.Make<Kind>(logic, awakeWaitFrames, Variant...);
}

}  // namespace game::enemy
