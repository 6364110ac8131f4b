#pragma once

#include <array>

#include "engine/instance.h"
#include "engine/slots.h"
#include "engine/tween.h"
#include "game/forward.h"
#include "game/paper/effect.h"

namespace game::stage::view {

class TrapView : public engine::Component {
 public:
  TrapView(engine::Node& world, int index);

  void Create(const TrapSlot& trap);
  void Trigger(const TrapSlot& trap);
  void Roll(float seconds, engine::Point from, engine::Point to);

 private:
  void PlayAll(std::string_view state, float speed = 1);
  void Spike() { PlayAll("SPIKE"); }
  void Sink() { PlayAll("HIDING"); }

  engine::Node place_;
  std::array<engine::Instance<paper::Effect>, 3> parts_;  // its effect, after up to two that stand behind it
  engine::Tween rollX_{place_, &engine::Node::X};
  engine::Tween rollY_{place_, &engine::Node::Y};
};

/// The traps of the stage, in the order of its list.
class TrapList {
 public:
  explicit TrapList(engine::Node& world) : traps_(world) {}

  void FollowTrap(const TrapSlot& trap);
  void OnTrigger(const TrapSlot& trap);
  void MoveTo(const TrapSlot& trap, float seconds, int startX, int endX, int startY, int endY);

 private:
  engine::Slots<TrapView, 32> traps_;
};

}  // namespace game::stage::view
