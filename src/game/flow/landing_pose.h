#pragma once

#include "engine/component.h"
#include "game/forward.h"

namespace Facilitator {

/// After a joint the hero catches himself and stands, unless he is already doing something else.
class LandingPose : public engine::Component {
 public:
  explicit LandingPose(GameSystem::ComponentRoot& root) : root_(root) {}

  void Start(float timeLength);

 private:
  void Cusion();
  void Wait();
  bool IsIdle() const;

  GameSystem::ComponentRoot& root_;
};

}  // namespace Facilitator
